/*
 * Tells the branch that the customer has come, then reports success or failure to the statistics
 * and shows a failure to the customer. The loading state is set before the request and cleared
 * after it, whichever way it went.
 */
import { call, put, select } from 'typed-redux-saga'
import { updateCustomerArrival } from '../api/orders'
import { getLocation } from '../selectors/location'
import { isUserAuthenticated } from '../selectors/session'
import { FirebaseArrivalFlowEvents, analyticsFirebaseArrivalFlowEvent } from '../state/analytics'
import {
  customerArrivalLoadingComplete,
  customerArrivalLoadingStart,
  type createCustomerArrivalAsync,
} from '../state/orders'
import { getFailureTexts, processError } from '../utils/failures'
import { prepareToTell } from './tellFailure'
import { untilSessionEnds } from './watch'

function* tellArrival(orderId: number) {
  const tell = prepareToTell('orderScreen.orderStatus.customerArrivalError')
  try {
    // The location is read when the request is made and may still be missing; the arrival is told
    // all the same.
    yield* call(updateCustomerArrival, { orderId, location: yield* select(getLocation) })
    yield* put(analyticsFirebaseArrivalFlowEvent({ orderId, event: FirebaseArrivalFlowEvents.ARRIVED_BUTTON_SUCCESS }))
  } catch (failure) {
    const error = processError(failure)
    // Worked out once, so that the customer and the statistics get the same first text.
    const errors = getFailureTexts(error)
    const event = FirebaseArrivalFlowEvents.ARRIVED_BUTTON_ERROR
    yield* tell({ ...error, errors })
    yield* put(analyticsFirebaseArrivalFlowEvent({ orderId, event, errorMessage: errors[0] }))
  }
}

/** The older tickets' way to say that the customer has come. Their button is busy until it is over. */
export function* handleCustomerArrival({ payload: { orderId } }: ReturnType<typeof createCustomerArrivalAsync>) {
  yield* put(customerArrivalLoadingStart())
  // Someone who isn't signed in sends nothing, yet the loading still ends. A failed request is
  // caught within `tellArrival`, so the next line is reached then too.
  if (yield* select(isUserAuthenticated)) yield* call(untilSessionEnds(tellArrival), orderId)
  yield* put(customerArrivalLoadingComplete())
}
