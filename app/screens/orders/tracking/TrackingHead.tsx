import type { ReactNode } from 'react'
import { View } from 'react-native'
import { LetterLimit } from '../../../components/letterLimit'
import { NewOrderNumber } from '../../../components/orders/OrderNumber'
import { Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { text } from '../../../theme/text'
import type { PlacedOrder } from '../../../types/orders'

type Props = {
  order: PlacedOrder
  /** Below the order's number. */
  children?: ReactNode
  /** Says what the time is. */
  label?: string
  time?: ReactNode
}

/** On top of every channel's view: which order it is, and when it comes. */
export function TrackingHead({ order, children, label, time }: Props) {
  const styles = useTrackingStyles()
  return (
    <View style={styles.head}>
      <View style={styles.number}>
        <NewOrderNumber isTitle pickupCode={order.tarvenIdentifier} theme="light" />
        {children}
      </View>
      {!!time && (
        <View style={styles.when}>
          <Text style={styles.label}>{label}</Text>
          {/* It is large already: it would break before "AM". */}
          <LetterLimit value={1.4}>{time}</LetterLimit>
        </View>
      )}
    </View>
  )
}

/** What stands above the time that an order is expected at: usually what time it is, or that it has changed. */
export function useTimeLabel({ pickupEptState }: PlacedOrder, defaultText: string) {
  const { t } = useTranslateText()
  if (pickupEptState === 'delayed') return t('orderDetail.text.delayed')
  return pickupEptState === 'faster_pickup' ? t('orderDetail.text.fasterPickup') : defaultText
}

export const useTrackingStyles = createPaletteStyles(palette => ({
  view: { gap: 16, padding: 16 },
  head: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 12 },
  number: { flexShrink: 1, gap: 6 },
  when: { flexShrink: 1, marginStart: 'auto', alignItems: 'flex-end', gap: 2 },
  label: { ...text.caption, color: palette.maroon },
  time: { ...text.display, color: palette.deepRed },
  window: { ...text.headline, textTransform: 'uppercase', color: palette.deepRed },
  calledNumber: { fontSize: 40, letterSpacing: 5, color: palette.deepRed },
  festive: { color: palette.mulberryRouge },
  ready: { color: palette.green },
  note: { ...text.body, maxWidth: 160, color: palette.maroon },
  pinHead: { ...text.section, color: palette.maroon },
}))
