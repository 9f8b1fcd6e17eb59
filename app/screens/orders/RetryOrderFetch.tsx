import { View } from 'react-native'
import { Card } from '../../components/Card'
import { RetryFetch } from '../../components/RetryFetch'
import { useTranslateText } from '../../contexts/locale'

/** Stands above the last known state of an order, which stays: a PIN is needed also without a signal. */
export function RetryOrderFetch({ retry, loading }: { retry: () => void; loading: boolean }) {
  const { t } = useTranslateText()
  return (
    <View testID="retryOrderFetch" style={{ padding: 20 }}>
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
