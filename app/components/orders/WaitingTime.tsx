import { View } from 'react-native'
import { useColors } from '../../contexts/colors'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { AlertIcon } from '../../icons/notices'
import { ClockIcon } from '../../icons/orders'
import { text } from '../../theme/text'
import type { CartEpt } from '../../types/groupOrders'
import { getTranslatedWaitingTime } from '../../utils/waitingTime'
import { Notice } from '../Notice'
import { SectionHead } from '../SectionHead'
import { Text } from '../Text'

type Props = {
  /** The branch's own, in minutes. */
  waitingTime?: number
  withoutTitle?: boolean
  /** The kitchen is still being asked. */
  isLoading?: boolean
  isError?: boolean
  cartEpt?: CartEpt | null
  /** Whether the kitchen tells a time for each order. */
  isOrqSupported?: boolean
}

/** When an order can be picked up. */
export function WaitingTime({ withoutTitle = false, isError = false, ...props }: Props) {
  const { t } = useTranslateText()
  const { maroon, yellow10 } = useColors()
  return (
    <View style={block}>
      {!withoutTitle && <SectionHead title={t('checkoutScreen.pickupTime')} />}
      <Notice icon={isError ? <AlertIcon /> : <ClockIcon size={14} color={maroon} fillColor={yellow10} />}>
        <Estimate isError={isError} {...props} />
      </Notice>
    </View>
  )
}

function Estimate({ waitingTime, isLoading, isError, cartEpt, isOrqSupported = false }: Props) {
  const { t, locale } = useTranslateText()
  const styles = useWaitingTimeStyles()
  if (isOrqSupported && isError) return <Text style={styles.text}>{t('locationScreen.waitTimeFailed')}</Text>
  if (isOrqSupported && (isLoading || !cartEpt))
    return <Text style={styles.text}>{t('locationScreen.calculatingWaitTime')}</Text>

  const { waitingTimeInTerm, waitingTimeInMinutes } = getTranslatedWaitingTime(waitingTime, locale, cartEpt)
  return (
    <Text style={styles.text}>
      {waitingTimeInTerm}
      <Text style={styles.minutes}>{waitingTimeInMinutes}</Text>
    </Text>
  )
}

const block = { gap: 8 }

const useWaitingTimeStyles = createPaletteStyles(palette => ({
  text: { ...text.body, color: palette.maroon },
  minutes: { ...text.body, ...text.bold, color: palette.maroon },
}))
