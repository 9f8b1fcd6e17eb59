import type { PlacedOrder } from '../../../../types/orders'
import { getPaymentVerdict } from '../../../../utils/orders'
import { getPickupStep } from '../../../../utils/orderStatuses'

const isCollecting = (status: string | undefined) => status === 'collecting' || status === 'prepared'

/** What the ticket shows of an order, by the step that its branch has reached. */
export function getArrivalState(order: PlacedOrder, isTimeOver: boolean, hasInStoreEstimate: boolean) {
  const { status, pickup, inStoreOrder, curbside } = order
  const isPending = pickup?.status === 'pending'
  const isCheckedIn = pickup?.customerArrival?.checkedIn === true
  const isCompleted = pickup?.status === 'completed' || curbside?.status === 'delivered'
  const hasArrivedInStore = inStoreOrder?.status === 'customer_arrived'
  const isGreenScreen = hasInStoreEstimate && ((isTimeOver && hasArrivedInStore) || isCollecting(inStoreOrder?.status))
  const isBroughtOut = curbside?.status === 'out_for_delivery'
  const isAccepted = status === 'Accepted'
  return {
    isPending,
    isCheckedIn,
    isGreenScreen,
    isInStoreCustomerArrived: hasArrivedInStore,
    isMadeInStore: isCollecting(inStoreOrder?.status),
    isCurbsideOrder:
      isBroughtOut ||
      curbside?.status === 'customer_arrived' ||
      isCollecting(curbside?.status) ||
      (isAccepted && curbside?.status === 'pending'),
    isBroughtOut,
    /** On the way to the branch. Nobody goes there for an order that isn't paid, or that the branch hasn't taken. */
    arrivalContentsScreen:
      getPaymentVerdict(order) === 'paid' &&
      ((isPending && isAccepted) ||
        (isCollecting(pickup?.status) && !isCheckedIn) ||
        (hasInStoreEstimate && hasArrivedInStore && !isTimeOver)),
    customerArrived: (isCheckedIn && !isCompleted) || isGreenScreen || isBroughtOut,
    currentStep: getPickupStep(curbside?.status || inStoreOrder?.status || pickup?.status),
  }
}
