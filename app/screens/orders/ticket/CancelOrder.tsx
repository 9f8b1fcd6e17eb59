import { useState } from 'react'
import { View } from 'react-native'
import { useDispatch } from 'react-redux'
import { useCachedOrderQuery } from '../../../api/orders'
import { Text } from '../../../components/Text'
import { Touchable } from '../../../components/Touchable'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { useCancelCountdown } from '../../../hooks/useCancelWindow'
import { ClockIcon } from '../../../icons/orders'
import { showDialog } from '../../../platform/dialogs'
import { doCancelOrder } from '../../../state/orders'
import { colors } from '../../../theme/colors'
import { text } from '../../../theme/text'
import type { PlacedOrder } from '../../../types/orders'
import { canBeCancelled, getRemainingCancellationTime } from '../../../utils/orders'

/** Takes the order back, as long as the kitchen hasn't begun. */
export function CancelOrder({ order }: { order: PlacedOrder }) {
  const { t } = useTranslateText()
  const dispatch = useDispatch()
  const styles = useCancelStyles()
  const { cancelWindow, remaining, timeLeft } = useCancelCountdown(order)
  const { dataUpdatedAt } = useCachedOrderQuery(order.id)
  // Once confirmed, the next answer decides whether there is still something to cancel.
  const [sentAt, setSentAt] = useState<number>()
  if (remaining <= 0 || sentAt === dataUpdatedAt || !canBeCancelled(order)) return null

  const cancel = () => {
    if (getRemainingCancellationTime(order.createdAt, cancelWindow) <= 0) return
    setSentAt(dataUpdatedAt)
    dispatch(doCancelOrder(order.id))
  }
  const ask = () =>
    showDialog({
      title: t('orderScreen.cancelDialog.title'),
      message: t('orderScreen.cancelDialog.message'),
      buttons: [
        { text: t('orderScreen.cancelDialog.dismiss'), style: 'cancel' },
        { text: t('orderScreen.cancelOrder'), onPress: cancel },
      ],
    })
  return (
    <Touchable onPress={() => void ask()} style={styles.button}>
      <Text style={styles.label}>{t('orderScreen.cancelOrder')}</Text>
      <View style={styles.time}>
        <ClockIcon size="12" color={colors.white} />
        <Text style={styles.timeText}>{timeLeft}</Text>
      </View>
    </Touchable>
  )
}

const useCancelStyles = createPaletteStyles(palette => ({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    minHeight: 44,
    marginHorizontal: 20,
    paddingHorizontal: 12,
    borderRadius: 3,
    backgroundColor: palette.black10,
  },
  label: { ...text.body, ...text.medium, color: palette.white },
  time: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  timeText: { ...text.caption, color: palette.white },
}))
