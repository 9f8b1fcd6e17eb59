import type { PlacedOrder } from '../../../../types/orders'
import { getPaymentVerdict } from '../../../../utils/orders'
import { getOrderStage, getOrderStep } from '../../../../utils/orderStatuses'
import { getPickupPlace } from '../../../../utils/ticketTexts'

/** What the ticket shows of an order, by the step that its branch has reached. */
export function getArrivalState(order: PlacedOrder, isTimeOver: boolean, hasInStoreEstimate: boolean) {
  const { pickup, inStoreOrder, curbside } = order
  const step = getOrderStep(order)
  const isAccepted = getOrderStage(order) === 'accepted'
  const isMade = step === 'packing' || step === 'ready'
  const isWaiting = step === 'placed' || step === 'pending'
  const isPending = !!pickup && isWaiting
  const isCheckedIn = pickup?.customerArrival?.checkedIn === true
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
