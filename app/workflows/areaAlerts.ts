/*
 * Loads the alerts for a point and puts them in the store. The point comes with the action or,
 * failing that, from the state: the phone's location, the default one or that of the chosen
 * country.
 */
import { put, select } from 'typed-redux-saga'
import { apiEndpoints } from '../api/endpoints'
import { makeApiCall } from '../api/makeApiCall'
import { isInternationalOrdersEnabled } from '../selectors/configuration'
import { getCountry } from '../selectors/countries'
import { getCoordinatesForDefaultLocation, getIsLocationAccessEnabled, getLocation } from '../selectors/location'
import { getAreaAlerts, setAreaAlerts } from '../state/areaAlerts'
import { doAddLocation } from '../state/location'
import type { RootState } from '../state/rootReducer'
import { DEFAULT_LOCATION } from '../utils/location'
import { watchLoad } from './watch'

/** Nothing while nobody knows in which country the customer is. */
function findPlace(state: RootState) {
  if (getIsLocationAccessEnabled(state)) return getLocation(state)
  if (!isInternationalOrdersEnabled(state)) return DEFAULT_LOCATION
  // Without a country this gives a falsy value, on which `showAreaAlerts` stops before any request
  // and leaves the stored alerts alone.
  return getCountry(state) && getCoordinatesForDefaultLocation(state)
}

function* showAreaAlerts({ payload: point }: ReturnType<typeof doAddLocation | typeof getAreaAlerts>) {
  const place = point ?? (yield* select(findPlace))
  if (!place) return
  const answer = yield* makeApiCall(apiEndpoints.getAreaAlerts(place))
  // An answer that isn't a list empties the store, so alerts of the previous area don't stay on
  // screen.
  yield* put(setAreaAlerts(Array.isArray(answer) ? answer : []))
}

/** What the chain has to tell about the customer's area. */
export function* areaAlertsWorkflow() {
  yield* watchLoad([doAddLocation, getAreaAlerts], showAreaAlerts)
}
