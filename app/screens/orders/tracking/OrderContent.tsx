import { useEffect } from 'react'
import { View } from 'react-native'
import { pageTitle } from '../../../components/pageTitle'
import { Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { useCancelCountdown, useCancelWindow } from '../../../hooks/useCancelWindow'
import { useRedraw } from '../../../hooks/useRedraw'
import { PaymentProcessingIcon } from '../../../icons/orders'
import { onAppStateChange } from '../../../platform/appState'
import { text as textRoles } from '../../../theme/text'
import type { PlacedOrder } from '../../../types/orders'
import { getOrderStage } from '../../../utils/orderStatuses'
import { CancelAndEditOrder } from './CancelAndEditOrder'
import { OrderAgain } from './OrderAgain'
import type { OrderProps } from './orderProps'

type Props = Pick<OrderProps, 'title' | 'text' | 'Icon' | 'canCancel' | 'canOrderAgain'> & {
  order: PlacedOrder
  refetch?: () => void
}

/** The state of an order that isn't on its way, in words. For a short while it can still be changed. */
export function OrderContent({ order, title, text, Icon, canCancel, canOrderAgain, refetch }: Props) {
  const { t } = useTranslateText()
  const styles = useContentStyles()
  const { cancelWindow, remaining } = useCancelWindow(order)
  const draw = useRedraw()
  // The clock goes on while the app is left.
  useEffect(() => onAppStateChange(state => state === 'active' && draw()), [draw])

  if (canCancel && remaining > 0) {
    const isVerifying = getOrderStage(order) === 'paying'
    return (
      <View testID="cancelWindow" style={styles.content}>
        <Text {...pageTitle} style={styles.title}>
          {t(isVerifying ? 'orderDetail.heading.cancelWindow' : 'orderScreen.orderStatus.processing')}
        </Text>
        <View style={styles.row}>
          <PaymentProcessingIcon />
          <TimeLeft order={order} />
        </View>
        <CancelAndEditOrder
          order={order}
          remaining={remaining}
          cancelWindow={cancelWindow}
          onEnd={() => {
            draw()
            refetch?.()
          }}
        />
      </View>
    )
  }
  return (
    <View testID="orderContent" style={styles.content}>
      <Text {...pageTitle} style={styles.title}>
        {title}
      </Text>
      <View style={styles.row}>
        {Icon && <Icon />}
        <Text style={styles.text}>{text}</Text>
      </View>
      {canOrderAgain && <OrderAgain order={order} />}
    </View>
  )
}

/** Apart, since it is drawn each second. */
function TimeLeft({ order }: Pick<Props, 'order'>) {
  const { t } = useTranslateText()
  const styles = useContentStyles()
  return (
    <Text style={styles.text}>
      {t('orderScreen.newPickupDesign.twoMinsText.youHave')}
      <Text style={styles.countdown}>{useCancelCountdown(order).timeLeft}</Text>
      {t('orderScreen.newPickupDesign.twoMinsText.makeChanges')}
    </Text>
  )
}

const useContentStyles = createPaletteStyles(palette => ({
  content: { gap: 16, padding: 16 },
  title: { ...textRoles.headline, color: palette.maroon },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  text: { ...textRoles.body, flex: 1, color: palette.maroon },
  countdown: { ...textRoles.body, ...textRoles.bold },
}))
