import { View } from 'react-native'
import { Card } from '../../components/Card'
import { RetryFetch } from '../../components/RetryFetch'
import { useTranslateText } from '../../contexts/locale'

type Props = {
  retry: () => void
  loading: boolean
  /** What stays free around it, in points. */
  inset?: number
}

/** Stands above the last known state of an order, which stays: a PIN is needed also without a connection. */
export function RetryOrderFetch({ retry, loading, inset = 20 }: Props) {
  const { t } = useTranslateText()
  return (
    <View style={{ padding: inset }}>
      <Card>
        <RetryFetch
          text={t('orderScreen.newPickupDesign.errors.fetchError.text')}
          onRetry={retry}
          isLoading={loading}
        />
      </Card>
    </View>
  )
}
