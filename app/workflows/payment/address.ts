import { put, select, type SagaGenerator } from 'typed-redux-saga'
import { apiEndpoints } from '../../api/endpoints'
import { makeCustomerCall } from '../../api/makeApiCall'
import { isAddressMissing } from '../../selectors/orderFlow'
import { getOrderPlace } from '../../selectors/orderPlace'
import { getSelectedSavedLocationInfo, type getCheckoutParams } from '../../selectors/orderRequests'
import { savedLocationsRead } from '../../state/location'
import { PaymentFailure } from './failures'

type Order = ReturnType<typeof getCheckoutParams>

/**
 * The order with the door of now: another phone may have changed the saved place since the customer chose it. Where that
 * has moved nobody pays: `handleMovedPlace` asks where to.
 */
export function* renewAddress(order: Order): SagaGenerator<Order> {
  const { point } = yield* select(getOrderPlace)
  if (!order || !point || !(yield* select(getSelectedSavedLocationInfo))) return order
  const places = yield* makeCustomerCall(apiEndpoints.getSavedLocation())
  if (Array.isArray(places)) yield* put(savedLocationsRead(places))
  if (yield* select(isAddressMissing)) throw new PaymentFailure({ isCancelled: true })
  return { ...order, ...(yield* select(getSelectedSavedLocationInfo)) }
}
