import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { OrderNumber } from '../../../../components/orders/OrderNumber'
import { PickupPin } from '../../../../components/orders/PickupPin'
import { Text } from '../../../../components/Text'
import { createPaletteStyles } from '../../../../contexts/paletteStyles'
import { getChosenCountry } from '../../../../selectors/countries'
import { text } from '../../../../theme/text'
import { getOrderStep } from '../../../../utils/orderStatuses'
import { ContactSupport } from '../CancelledTicket'
import { CancelOrder } from '../CancelOrder'
import { CurbsideStatuesIndicator } from './CurbsideStatuesIndicator'
import type { ArrivalProps } from './OrderArrivalStatus'
import { CalledNumber, useCalledNumber } from './SosNumber'

/** The order's state in words, where nothing is left to do but to wait or to enjoy. */
export function ArrivalFlowPickupStatus({ order, ticket, state: { customerArrived, isMadeInStore } }: ArrivalProps) {
  const styles = usePickupStatusStyles()
  const country = useSelector(getChosenCountry)
  const number = useCalledNumber(order)
  const { description, detail } = ticket.pickupStatusText
  return (
    <View style={styles.page}>
      <View style={styles.block}>
        {customerArrived && (
          <>
            <OrderNumber
              isTitle
              pickupCode={order.tarvenIdentifier}
              styles={{ orderNumberText: { ...text.display, fontSize: 30 } }}
            />
            {!!ticket.pickupTimeText && <Text style={styles.pill}>{ticket.pickupTimeText}</Text>}
          </>
        )}
        {/* Now it is asked for. */}
        {customerArrived && order.pickup && !!order.pickupCode && (
          <PickupPin theme="light" isNewPickupFlow pickupCode={order.pickupCode} />
        )}
        {isMadeInStore && number && <CalledNumber number={number} />}
        <Text accessibilityLiveRegion="polite" style={[styles.title, customerArrived && styles.arrivedTitle]}>
          {description}
        </Text>
        {!!order.curbside && getOrderStep(order) === 'received' && (
          <CurbsideStatuesIndicator isOutForDelivery={false} isOrderDelivered />
        )}
        {!!detail && <Text style={styles.detail}>{detail}</Text>}
      </View>
      <CancelOrder order={order} />
      {country?.hasOrderSupport && <ContactSupport countryCode={order.countryCode} customerArrived={customerArrived} />}
    </View>
  )
}

const usePickupStatusStyles = createPaletteStyles(palette => ({
  page: { gap: 20 },
  block: { alignItems: 'center', gap: 16, padding: 20, backgroundColor: palette.black10 },
  title: { ...text.headline, textAlign: 'center', color: palette.yellow },
  arrivedTitle: { color: palette.white },
  detail: { ...text.passage, textAlign: 'center', color: palette.white },
  pill: {
    ...text.figure,
    paddingVertical: 6,
    paddingHorizontal: 20,
    overflow: 'hidden',
    letterSpacing: 1.5,
    borderRadius: 100,
    color: palette.maroon,
    backgroundColor: palette.white,
  },
}))
