import type { Query } from '@tanstack/react-query'
import { put, select } from 'typed-redux-saga'
import { queryClient } from '../../api/queryClient'
import { keepOwnDirection } from '../../i18n/direction'
import { translate } from '../../i18n/translate'
import { showDialog } from '../../platform/dialogs'
import { closeCovered, getOpenRoutes, navigate, reset } from '../../platform/navigation'
import { storage } from '../../platform/storage'
import { isInternationalOrdersEnabled } from '../../selectors/configuration'
import { getChosenCountry } from '../../selectors/countries'
import { getDeleteAccountErrors, getLocale, getUserId } from '../../selectors/session'
import { clearAtoms } from '../../state/atoms'
import { setAllCars } from '../../state/cars'
import { clearError } from '../../state/errors'
import { setCountryFromProducts, setIsDeliveryEnabledForCurrentLocation } from '../../state/location'
import { setSmsOtpFlow } from '../../state/navigation'
import type { RootState } from '../../state/rootReducer'
import { deleteAccountReset, invalidateSession, signOut } from '../../state/session'
import type { RouteName } from '../../types/routes'
import { handleFetchConfig, handleFetchFeatureFlags } from '../configuration'
import { endNotifications } from '../notifications'

// The customer who was signed in when the server refused the token: the basket, orders and address are still here.
const LAST_CUSTOMER = 'lastCustomer'

/** Given before a sign-in or registration: whose traces the app holds, if anybody's. */
export const getLastCustomer = () => storage.getItem(LAST_CUSTOMER)

export const forgetLastCustomer = () => storage.removeItem(LAST_CUSTOMER)

export function* handleInvalidToken() {
  const id = yield* select(getUserId)
  // A second refusal, or one of a request that never had a token.
  if (id === undefined) return
  const locale = yield* select(getLocale)
  void storage.setItem(LAST_CUSTOMER, String(id))
  yield* put(invalidateSession())
  void showDialog({
    message: keepOwnDirection(translate('userAuthorizationError.message', { locale })),
    buttons: [{ text: 'OK', onPress: () => reset('Home') }],
  })
}

/** All answers but those that a workflow asked for without the customer's token. Screens always send it. */
const personal = { predicate: ({ meta }: Query) => !meta?.['isGeneral'] }

/**
 * A general answer on its way must arrive. What the screens still show is asked for anew, once they have heard of it: most
 * of them ask nothing for a guest.
 */
function forgetPersonalAnswers() {
  for (const query of queryClient.getQueryCache().findAll(personal)) query.reset()
  setTimeout(() => void queryClient.refetchQueries({ ...personal, type: 'active' }))
}

/** After a sign-out they stay open. Any other would still show what was the customer's, or fail. */
const forGuests: RouteName[] = [
  'Home',
  'Profile',
  'Auth',
  'AccountDeletion',
  'Location',
  'PickupLocationList',
  'Item',
  'CountryPicker',
  'AllergensGuide',
  'GenericWebView',
  'QrCodeScanner',
  'ScannerPermissions',
]

/** The reducers have already forgotten the customer. This clears the rest, and restores what was everybody's. */
export function* handleSessionEnd({ type }: ReturnType<typeof signOut | typeof invalidateSession>) {
  forgetPersonalAnswers()
  clearAtoms()
  endNotifications()
  if (type !== signOut.type) return
  void forgetLastCustomer()
  // Going back would lead to the customer's orders, cards or addresses.
  closeCovered()
  const shown = getOpenRoutes().at(-1)
  if (!forGuests.some(name => name === shown)) navigate('Home')
  yield* put(setAllCars([]))
  yield* put(clearError())
  // A refused deletion that nobody has read yet. After one that succeeded its screen still says goodbye.
  if ((yield* select(getDeleteAccountErrors)).length > 0) yield* put(deleteAccountReset())
  yield* put(setSmsOtpFlow({ backAction: 'account', successAction: 'account' }))
  yield* restoreCountry()
  // The customer's own switches lay over those of everybody. Somebody else may be signed in by now.
  yield* handleFetchConfig()
  yield* handleFetchFeatureFlags()
}

/** Without a country half of the app's offer is hidden, and only the next menu would name one. */
function* restoreCountry() {
  const menu = yield* select((state: RootState) => state.menuItems.products)
  if (menu.length === 0) return
  yield* put(setCountryFromProducts(menu))
  if (yield* select(isInternationalOrdersEnabled)) {
    yield* put(setIsDeliveryEnabledForCurrentLocation(!!(yield* select(getChosenCountry))?.hasDelivery))
  }
}
