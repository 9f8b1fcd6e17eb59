import { put, select } from 'typed-redux-saga'
import { apiEndpoints } from '../api/endpoints'
import { makeApiCall, makeCustomerCall } from '../api/makeApiCall'
import { isUserAuthenticated } from '../selectors/session'
import {
  doFetchConfig,
  doFetchFeatureFlags,
  doSetConfig,
  doSetFeatureFlags,
  doSetFeatureFlagsStart,
} from '../state/configuration'
import { isFailure } from '../utils/failures'
import { watchLoad } from './watch'

/**
 * Without an answer the last configuration stays, so that a start without a connection keeps its switches. Gives whether one
 * came.
 */
export function* handleFetchConfig() {
  const answer = yield* makeApiCall(apiEndpoints.config)
  if (!answer || isFailure(answer) || Array.isArray(answer)) return false
  yield* put(doSetConfig(answer))
  return true
}

/** The customer's own switches, laid over those of everybody. Gives whether there was nothing to wait for. */
export function* handleFetchFeatureFlags() {
  if (!(yield* select(isUserAuthenticated))) return true
  yield* put(doSetFeatureFlagsStart())
  const answer = yield* makeCustomerCall(apiEndpoints.featureFlags)
  yield* put(doSetFeatureFlags(answer && !isFailure(answer) ? answer : {}))
  return !isFailure(answer)
}

export function* configWorkflow() {
  yield* watchLoad(doFetchConfig, handleFetchConfig)
  yield* watchLoad(doFetchFeatureFlags, handleFetchFeatureFlags)
}
