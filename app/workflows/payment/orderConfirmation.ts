import { delay, put, race, select, take } from 'typed-redux-saga'
import { getOpenRoutes, navigate, pop } from '../../platform/navigation'
import { isShownInNewDesign } from '../../selectors/orderDesign'
import { ordersByIdSelector } from '../../selectors/orders'
import { clearBasketAfterOrder } from '../../state/basket'
import { getDiscountsAction } from '../../state/discounts'
import { syncServerSideGroupOrder } from '../../state/groupOrders'
import { clearDeliveryLocation } from '../../state/location'
import { handleNotifications } from '../../state/notifications'
import { doCreateOrderDone, doCreateOrderStart, type asyncOrder } from '../../state/orders'
import type { ApiError } from '../../types/failures'
import type { PlacedOrder } from '../../types/orders'
import { isFailure } from '../../utils/failures'
import { isOrderUnpaid } from '../../utils/orders'
import { recheckBasket } from '../basketPrice'
import { handleFetchOrders } from '../orderList'
import { getReportText, paymentError, setErrorAndAbort } from './failures'

/** Every payment that succeeds leaves the payment screens here. Only now is the basket let go. */
export function* navigateAfterOrder(order: PlacedOrder) {
  const isNewDesign = yield* select(isShownInNewDesign, order)
  pop()
  if (getOpenRoutes().includes('SavedCars')) pop()
  navigate(isNewDesign ? 'OrderDetails' : 'Order', { id: order.id })
  yield* put(clearBasketAfterOrder())
  yield* put(getDiscountsAction())
  // A group order that is paid has ended for all its members.
  yield* put(syncServerSideGroupOrder())
}

/** How long the push message that confirms the payment is waited for, in milliseconds. */
const PATIENCE = 10_000

function getRefusal({ error, errors }: ApiError) {
  const [text] = [error ?? errors].flat()
  return typeof text === 'string' && text ? text : paymentError('paymentFailed')
}

/**
 * A bank card is charged after its order was placed, and a push message says whether it worked. Who gets no messages is
 * told by the list of orders.
 */
export function* handleAsyncOrder({ payload: { id } }: ReturnType<typeof asyncOrder>) {
  yield* put(doCreateOrderStart())
  const { message } = yield* race({ message: take(handleNotifications), timeout: delay(PATIENCE) })
  if (!message) yield* handleFetchOrders()
  const data = message?.payload.data
  const order = (yield* select(ordersByIdSelector))[id]
  if (order && !isFailure(data) && !isOrderUnpaid(order)) {
    yield* navigateAfterOrder(order)
    yield* put(clearDeliveryLocation())
  } else {
    yield* recheckBasket()
    yield* setErrorAndAbort(
      isFailure(data)
        ? { message: getRefusal(data), report: getReportText('sentryMastercardAsyncNotificationError', data) }
        : {
            message: paymentError('paymentFailed'),
            report: getReportText('sentryMastercardAsyncCheckTimeout', { id }),
          },
    )
  }
  yield* put(doCreateOrderDone())
}
