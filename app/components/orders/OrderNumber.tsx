import type { StyleProp, TextStyle } from 'react-native'
import { useColors } from '../../contexts/colors'
import { useTranslateText } from '../../contexts/locale'
import { text } from '../../theme/text'
import { pageTitle } from '../pageTitle'
import { Text } from '../Text'

type Props = {
  pickupCode?: string | null
  /** It names the screen. */
  isTitle?: boolean
  styles?: { orderNumberText?: StyleProp<TextStyle> }
}

/** "ORDER # 4821", on a red ground. */
export function OrderNumber({ pickupCode, isTitle = false, styles }: Props) {
  const { t } = useTranslateText()
  const { white } = useColors()
  return (
    <Text
      {...(isTitle && pageTitle)}
      style={[text.section, { textTransform: 'none', textAlign: 'center', color: white }, styles?.orderNumberText]}
    >
      {`${t('orderScreen.orderNumber').toUpperCase()} ${pickupCode || t('orderScreen.pending')}`}
    </Text>
  )
}

type NewProps = Pick<Props, 'pickupCode' | 'isTitle'> & { theme?: 'dark' | 'light' }

/** "#4821" of the newer design. */
export function useNewOrderNumber(pickupCode?: string | null) {
  const { t } = useTranslateText()
  return `#${pickupCode || t('orderScreen.pending')}`
}

export function NewOrderNumber({ pickupCode, theme, isTitle = false }: NewProps) {
  const { white, maroon } = useColors()
  return (
    <Text
      {...(isTitle && pageTitle)}
      style={[text.headline, { letterSpacing: 1.5, color: theme === 'dark' ? white : maroon }]}
    >
      {useNewOrderNumber(pickupCode)}
    </Text>
  )
}
