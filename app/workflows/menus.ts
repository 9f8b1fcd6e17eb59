import { all, call, delay, fork, put, race, select, take } from 'typed-redux-saga'
import { apiEndpoints } from '../api/endpoints'
import { makeApiCall, makeCustomerCall } from '../api/makeApiCall'
import { forgetMenus, outdateMenus, queryClient } from '../api/queryClient'
import { isInternationalOrdersEnabled } from '../selectors/configuration'
import { getCountry, fitsCountry } from '../selectors/countries'
import { getHeroSectionList } from '../selectors/hero'
import { getConfirmedDeliveryLocation, getCoordinatesForDefaultLocation, getLocation } from '../selectors/location'
import { menuItemsSelector } from '../selectors/menus'
import { getDeliveryMethod } from '../selectors/orderFlow'
import { getBasketObstacle } from '../selectors/orderItems'
import { clearBasket, validateBasket } from '../state/basket'
import { doListProducts } from '../state/catalogue'
import { doChangeFilter } from '../state/configuration'
import { clearPickupBranch, doAddLocation, locationState, setCountry, setCountryFromProducts } from '../state/location'
import { countryChanged } from '../state/locationRequests'
import {
  doFetchHeroItems,
  doFetchHeroItemsDone,
  doFetchHeroItemsStart,
  doFetchProducts,
  doFetchProductsDone,
  doFetchProductsStart,
  setFilterFromHeroSection,
  setFilterFromHeroSectionDone,
} from '../state/menus'
import type { RootState } from '../state/rootReducer'
import { appStateChange } from '../state/session'
import { SECOND } from '../utils/durations'
import { renewProducts } from './catalogue'
import { handleForegroundEvent } from './foreground'
import { refreshMenuOfPlace } from './location/branches'
import { safely, watchLatest, watchLoad } from './watch'

// The general menu.

/** After a failure the old menu is better than a blank page, unless it is that of another country. */
function getHeldMenu(state: RootState) {
  const held = state.menuItems.products
  return fitsCountry(state, held[0]?.product.countryCode) ? held : []
}

const isLocationUntouched = (state: RootState) => state.locationState === locationState.getInitialState()

function* handleFetchMenuItems({ forceUpdate }: ReturnType<typeof doFetchProducts>) {
  const { products, productsLoading } = yield* select(menuItemsSelector)
  // The load that this request has just ended may have been for another country or language: it is taken up again.
  if (products.length > 0 && !forceUpdate && !productsLoading) return
  const isInternational = yield* select(isInternationalOrdersEnabled)
  const point = isInternational ? yield* select(getCoordinatesForDefaultLocation) : undefined
  yield* put(doFetchProductsStart())
  const answer = yield* makeApiCall(apiEndpoints.menuItems(yield* select(getDeliveryMethod)), point)
  const menu = Array.isArray(answer) ? answer : yield* select(getHeldMenu)
  yield* put(doFetchProductsDone(menu))
  if (menu.length === 0 || isInternational || (yield* select(getCountry))) return
  // What was chosen before the first menu came stays.
  const isUntouched = yield* select(isLocationUntouched)
  yield* put(isUntouched ? setCountryFromProducts(menu) : setCountryFromProducts(menu, true))
}

// The carousel above it.

function* handleFetchHeroItems({ payload }: ReturnType<typeof doFetchHeroItems>) {
  const held = yield* select(getHeroSectionList)
  if (held.length > 0 && !payload.forceUpdate) return
  yield* put(doFetchHeroItemsStart())
  const answer = yield* makeCustomerCall(apiEndpoints.heroItems, payload.coordinates ?? (yield* select(getLocation)))
  // After a failure the old pictures are better than none.
  yield* put(doFetchHeroItemsDone(Array.isArray(answer) ? answer : held))
}

/** The filter of the menu stays; what the carousel chose is told only for a moment. */
function* doSetHeroFilters({ payload: filter }: ReturnType<typeof setFilterFromHeroSection>) {
  yield* put(doChangeFilter(filter))
  yield* put(setFilterFromHeroSectionDone(filter))
  yield* delay(10)
  yield* put(setFilterFromHeroSectionDone(''))
}

// What makes both out of date.

/** The customer comes back after an hour: what is sold may have changed. Where the phone was is near enough. */
function* doRefetchProductsAndHeroItemOnOnResume() {
  const here = yield* select(getCoordinatesForDefaultLocation)
  const point = (yield* select(getConfirmedDeliveryLocation)) ?? here
  yield* put(doListProducts())
  yield* put(doFetchProducts(true))
  yield* put(doFetchHeroItems(true, point))
  yield* refreshMenuOfPlace()
}

function* fetchProductsAndHeroItemOnLocationAdd() {
  yield* take(doAddLocation)
  if (!(yield* select(isInternationalOrdersEnabled))) return
  yield* put(doFetchProducts(true))
  yield* put(doFetchHeroItems(true))
}

function* fetchProductsAndHeroItemOnCountrySet() {
  forgetMenus()
  yield* put(doFetchProducts(true))
  yield* put(doFetchHeroItems(true))
}

function* handleCountryChanged() {
  yield* put(clearBasket())
  yield* put(clearPickupBranch())
  // Only out of date: the new country's list may be on its way.
  void queryClient.invalidateQueries({ queryKey: ['products'] })
}

/** How long the customer may wait for a new menu before a refusal is told, in milliseconds. */
const PATIENCE = 5 * SECOND

/** What has run out may be there again, and nothing else would ask while the app stays open. */
export function* renewMenus() {
  void outdateMenus()
  yield* race([all([call(renewProducts), call(refreshMenuOfPlace)]), delay(PATIENCE)])
}

function* validateLineItems({ payload: { onSuccess, onError } }: ReturnType<typeof validateBasket>) {
  if (yield* select(getBasketObstacle)) yield* renewMenus()
  const reason = yield* select(getBasketObstacle)
  yield* call(() => (reason ? onError(reason) : onSuccess()))
}

export function* productWorkflow() {
  yield* watchLoad(doFetchProducts, handleFetchMenuItems)
  yield* watchLoad(doFetchHeroItems, handleFetchHeroItems)
  yield* watchLoad(appStateChange, handleForegroundEvent(doRefetchProductsAndHeroItemOnOnResume), refreshMenuOfPlace)
  yield* watchLatest(validateBasket, validateLineItems)
  yield* watchLatest(setFilterFromHeroSection, doSetHeroFilters)
  yield* watchLatest(setCountry, fetchProductsAndHeroItemOnCountrySet)
  yield* watchLatest(countryChanged, handleCountryChanged)
  yield* fork(safely(fetchProductsAndHeroItemOnLocationAdd))
}
