import type { PlacedOrder } from '../../../../types/orders'
import { getPaymentVerdict, isOrderVoid } from '../../../../utils/orders'
import { getOrderStage, getOrderStep } from '../../../../utils/orderStatuses'
import { getPickupPlace } from '../../../../utils/ticketTexts'

/** What the ticket shows of an order, by the step that its branch has reached. */
export function getArrivalState(order: PlacedOrder, isTimeOver: boolean, hasInStoreEstimate: boolean) {
  const { pickup } = order
  const stage = getOrderStage(order)
  // However late it is, nobody is served at the table or in the car for what isn't paid or was called off.
  const isServed = stage !== 'paying' && !isOrderVoid(order)
  const inStoreOrder = isServed && order.inStoreOrder
  const curbside = isServed && order.curbside
  const step = getOrderStep(order)
  const isAccepted = stage === 'accepted'
  const isMade = step === 'packing' || step === 'ready'
  const isWaiting = step === 'placed' || step === 'pending'
  const isPending = !!pickup && isWaiting
  const isCheckedIn = pickup?.customerArrival?.checkedIn === true && !isOrderVoid(order)
  // An order in the store is made by a customer who is there.
  const isInStoreCustomerArrived = !!inStoreOrder && (isWaiting || step === 'awaited')
  const isMadeInStore = !!inStoreOrder && isMade
  const isGreenScreen = hasInStoreEstimate && ((isTimeOver && isInStoreCustomerArrived) || isMadeInStore)
  const isBroughtOut = !!curbside && step === 'onItsWay'
  return {
    isPending,
    isCheckedIn,
    isGreenScreen,
    isInStoreCustomerArrived,
    isMadeInStore,
    isCurbsideOrder: isBroughtOut || (!!curbside && (isMade || step === 'awaited' || (isAccepted && isWaiting))),
    isBroughtOut,
    /** On the way to the branch. Nobody goes there for an order that isn't paid, or that the branch hasn't taken. */
    arrivalContentsScreen:
      getPaymentVerdict(order) === 'paid' &&
      ((isPending && isAccepted) ||
        (!!pickup && isMade && !isCheckedIn) ||
        (hasInStoreEstimate && isInStoreCustomerArrived && !isTimeOver)),
    customerArrived: (isCheckedIn && step !== 'received') || isGreenScreen || isBroughtOut,
    currentStep: getPickupPlace(order),
  }
}
