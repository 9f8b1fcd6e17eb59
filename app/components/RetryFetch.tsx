import { View } from 'react-native'
import { useTranslateText } from '../contexts/locale'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { CancelIcon } from '../icons/signs'
import { text as textRoles } from '../theme/text'
import { BeigeBottomButton } from './BottomButton'
import { Text } from './Text'

type Props = {
  text?: string
  onRetry: () => void
  isLoading?: boolean
  /** Its surroundings keep the distance from the sides. */
  isInset?: boolean
}

/** In the place of what couldn't be loaded. */
export function RetryFetch({ text, onRetry, isLoading = false, isInset = false }: Props) {
  const { t } = useTranslateText()
  const styles = useRetryFetchStyles()
  return (
    <View testID="retryOrderFetch" style={[styles.container, isInset && styles.inset]}>
      <View style={styles.row}>
        <CancelIcon />
        <Text accessibilityRole="alert" style={styles.text}>
          {text ?? t('generalErrors.somethingWentWrong')}
        </Text>
      </View>
      <BeigeBottomButton
        buttonText={t('generalErrors.retry')}
        onPress={onRetry}
        disabled={isLoading}
        isLoading={isLoading}
      />
    </View>
  )
}

const useRetryFetchStyles = createPaletteStyles(palette => ({
  container: { gap: 20, padding: 20 },
  inset: { paddingHorizontal: 0 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12 },
  text: { ...textRoles.body, flexShrink: 1, color: palette.maroon },
}))
