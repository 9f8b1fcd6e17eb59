import type { Branch } from '../types/branches'
import type { ApiError } from '../types/failures'
import type { ChannelStatus, OrderDeliveryMethod, OrderFlow, OrderStatus, PlacedOrder } from '../types/orders'
import { isFailure } from './failures'
import { get12HoursTimeFormat } from './openingHours'

/** Of the answer to an order: nothing where the server has refused it, or says nothing of it. */
export const findPlacedOrder = <Order extends PlacedOrder>(answer: Order | ApiError | undefined) =>
  answer && !isFailure(answer) && answer.id ? answer : undefined

/** Whether the customer comes for the order. */
export const isOrderFlowLikePickup = (flow: OrderFlow) => flow !== 'delivery'

/** Which ticket an order gets; one with none of the four marks is a delivery. */
export const getOrderWithFlowAndDeliveryStatus = (order: Pick<PlacedOrder, 'deliveryMethod'> | null | undefined) =>
  order
    ? {
        orderFlow: order.deliveryMethod,
        isPickupOrder: order.deliveryMethod === 'pickup',
        isZolkThruOrder: order.deliveryMethod === 'online_drive_thru',
        isInStoreOrder: order.deliveryMethod === 'in_store_order',
        isCurbsideOrder: order.deliveryMethod === 'curbside',
      }
    : undefined

type Status = Pick<PlacedOrder, 'status'> | null | undefined

export const isOrderCancelled = (order: Status) => order?.status === 'Cancelled'
export const isOrderRefunded = (order: Status) => order?.status === 'Payment Refunded'

const unpaid: OrderStatus[] = ['Payment Failed', 'Payment Abandoned', 'Expired']

/** The customer left the payment, or it failed, or its time ran out. */
export const isOrderUnpaid = (order: Status) => !!order && unpaid.includes(order.status)

const beingPaid: OrderStatus[] = ['Added', 'Received', 'Pending', 'Processing']

/** The server has several words for an order that isn't paid, or not known to be: the texts are those of one. */
export function getPaymentWord({ status }: Pick<PlacedOrder, 'status'>) {
  if (unpaid.includes(status)) return 'Payment Failed'
  return beingPaid.includes(status) ? 'Processing' : status
}

/** The branch knows that the customer has come. */
export const isCustomerCheckedIn = ({ pickup, curbside }: Pick<PlacedOrder, 'pickup' | 'curbside'>) =>
  [pickup, curbside].some(part => part?.customerArrival?.checkedIn === true)

const verdicts: Partial<Record<OrderStatus, 'paid' | 'refused'>> = {
  Unsubmitted: 'paid',
  'Submitted to POS': 'paid',
  Accepted: 'paid',
  'Payment Failed': 'refused',
  'Payment Abandoned': 'refused',
  'Payment Refunded': 'refused',
  Expired: 'refused',
  Failed: 'refused',
  Cancelled: 'refused',
}

/** What an order says about its payment. Nothing while the server hasn't decided. */
export const getPaymentVerdict = ({ status }: Pick<PlacedOrder, 'status'>) => verdicts[status]

/** A very large order is looked at by the kitchen before it begins. */
export const isAwaitingKitchen = ({ status, branch, deliveryMethod, orderEpt }: PlacedOrder) =>
  status === 'Accepted' &&
  !!branch?.isOrqEptActive &&
  deliveryMethod !== 'home_delivery' &&
  orderEpt?.status === 'pending' &&
  orderEpt.orderType !== 'normal'

type Channels = Pick<PlacedOrder, 'status' | 'delivery' | 'pickup' | 'curbside'>

export function getOrderStatuses(order: Channels) {
  const hasFailed = order.status === 'Failed' || isOrderUnpaid(order)
  const deliveryStatus = hasFailed ? 'failed' : order.delivery?.status
  const pickupStatus = hasFailed ? 'failed' : order.pickup?.status
  const curbsideStatus = hasFailed ? 'failed' : order.curbside?.status
  const isOneOf = (status: ChannelStatus | undefined, words: ChannelStatus[]) =>
    status !== undefined && words.includes(status)
  return {
    deliveryStatus,
    pickupStatus,
    curbsideStatus,
    /** The order has ended: the receipt marks it. */
    showDot:
      isOneOf(pickupStatus, ['failed', 'rejected', 'completed', 'picked_up']) ||
      isOneOf(deliveryStatus, ['failed', 'delivered']) ||
      isOrderCancelled(order),
    /** The same can be ordered again. */
    showReorder:
      isOneOf(pickupStatus, ['completed', 'served', 'collected', 'picked_up']) || deliveryStatus === 'delivered',
  }
}

type DesignSwitches = Partial<Record<'delivery' | 'pickup' | 'curbside' | 'inStore', boolean>>

/** Whether an order opens in the new screens. Those of the drive-through are always the classic ones. */
export function getIsNewDesign({
  deliveryMethod,
  ...switches
}: DesignSwitches & { deliveryMethod: OrderDeliveryMethod }) {
  const channels = {
    home_delivery: switches.delivery,
    pickup: switches.pickup,
    curbside: switches.curbside,
    in_store_order: switches.inStore,
    online_drive_thru: false,
  }
  return channels[deliveryMethod] ?? false
}

/** The seconds in which the order can still be cancelled, negative once they are over. `cancelWindow` is in seconds, too. */
export const getRemainingCancellationTime = (createdAt: number, cancelWindow: number) =>
  Math.trunc(((createdAt + cancelWindow) * 1000 - Date.now()) / 1000)

/** Whether the branch calls orders out by a short number, and its opening hours, empty where it has none. */
export function getShowSosNumberOptions({ branch }: { branch?: Branch | null }) {
  const hours = branch?.openingHours?.[0]
  return {
    opensAt: get12HoursTimeFormat(hours?.opensAt),
    closesAt: get12HoursTimeFormat(hours?.closesAt),
    isSosNumberSupportedByBranch: branch?.showSosNumberInTarvenApp ?? false,
  }
}
