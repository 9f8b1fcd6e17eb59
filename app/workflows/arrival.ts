import { call, put, select } from 'typed-redux-saga'
import { askServer } from '../api/askServer'
import { apiEndpoints } from '../api/endpoints'
import { makeCustomerCall } from '../api/makeApiCall'
import { refreshOrder } from '../api/queryClient'
import { hasWorked } from '../api/unlessDone'
import { getMeasuredPosition } from '../selectors/location'
import { isUserAuthenticated } from '../selectors/session'
import { FirebaseArrivalFlowEvents, analyticsFirebaseArrivalFlowEvent } from '../state/analytics'
import {
  customerArrivalLoadingComplete,
  customerArrivalLoadingStart,
  type createCustomerArrivalAsync,
} from '../state/orders'
import { getFailureTexts, isFailure } from '../utils/failures'
import { toCoordinates } from '../utils/location'
import { isCustomerCheckedIn } from '../utils/orders'
import { prepareToTell } from './tellFailure'

const isBranchTold = (orderId: number) =>
  hasWorked(
    () => askServer(apiEndpoints.getOrder(orderId)),
    ({ order }) => isCustomerCheckedIn(order),
  )

function* createCustomerArrival(orderId: number) {
  const tell = prepareToTell('orderScreen.orderStatus.customerArrivalError')
  const position = yield* select(getMeasuredPosition)
  const body = position && { customerArrival: toCoordinates(position) }
  const answer = yield* makeCustomerCall(apiEndpoints.customerArrival(orderId), body)
  if (answer !== undefined && (!isFailure(answer) || (yield* call(isBranchTold, orderId)))) {
    yield* put(analyticsFirebaseArrivalFlowEvent({ orderId, event: FirebaseArrivalFlowEvents.ARRIVED_BUTTON_SUCCESS }))
    // The open ticket shows the customer that the branch knows.
    void refreshOrder(orderId)
    return
  }
  const errors = getFailureTexts(answer)
  if (answer) yield* tell({ ...answer, errors })
  yield* put(
    analyticsFirebaseArrivalFlowEvent({
      orderId,
      event: FirebaseArrivalFlowEvents.ARRIVED_BUTTON_ERROR,
      errorMessage: errors[0],
    }),
  )
}

/** Tells the branch that the customer has come for the order. */
export function* handleCustomerArrival({ payload: { orderId } }: ReturnType<typeof createCustomerArrivalAsync>) {
  yield* put(customerArrivalLoadingStart())
  if (yield* select(isUserAuthenticated)) yield* createCustomerArrival(orderId)
  yield* put(customerArrivalLoadingComplete())
}
