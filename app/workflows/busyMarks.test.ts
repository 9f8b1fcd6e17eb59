/*
 * Checks that each busy mark goes on while its workflow runs and that none is left on afterwards,
 * whatever becomes of the requests. `works` tells how a mark is set, `outcomes` what happens to
 * the requests meanwhile, and `cases` crosses the two. The marks are found in the state by their
 * names, so a new one without a row in the table fails the first test. In each case the watching
 * has to begin before the work, because a mark can come and go between two looks.
 */
import type { UnknownAction } from '@reduxjs/toolkit'
import { getDefaultStore } from 'jotai'
import { queryClient } from '../api/queryClient'
import { PositionError, position } from '../platform/position'
import { isBasketLoadingAtom, setBasketLoading } from '../state/atoms'
import { doCreateBasket } from '../state/basket'
import { doFetchBranches, selectBranch } from '../state/branches'
import { doListProducts, doListUpsellingProducts } from '../state/catalogue'
import { cancelCheckout, setPaymentGateway } from '../state/checkout'
import { doFetchFeatureFlags } from '../state/configuration'
import { confirmRestaurant, handleSetDeliveryLocation } from '../state/locationRequests'
import { doFetchProducts } from '../state/menus'
import { createCustomerArrivalAsync, orderDriverStatusFetch } from '../state/orders'
import { addPaymentMethod, clearAddPaymentMethod } from '../state/paymentMethods'
import { rootReducer } from '../state/rootReducer'
import {
  deleteAccount,
  deleteAccountReset,
  getGeoLocationPermissions,
  loginProcess,
  signOut,
  updateUserProcess,
} from '../state/session'
import { store } from '../state/store'
import { prepareApp, type App } from '../testing/app'
import { newCard, openCheckout, pressOnPage, typedCard } from '../testing/checkout'
import { atOlaya, inRiyadh } from '../testing/places'
import type { Branch } from '../types/branches'

// What covers a screen or keeps a button busy while a workflow runs. Left on, it ends the order: nothing but a restart
// would bring the button back.

const openApp = prepareApp()

/**
 * A name counts when it ends in "loading", as `basketLoading` does, or begins with one of the
 * listed words, as `loadingCustomerArrival` does. A mark named otherwise goes unnoticed by both
 * tests until its name is added here.
 */
const isMark = /loading$|^(loading|checkingOut|authenticating|updatingUser|isDeleting|isDeliverableCalculating)/i

/** Every mark in the state, by its path, and whether it is on. */
const findMarks = (record: object, path = ''): [string, boolean][] =>
  Object.entries(record).flatMap(([name, value]: [string, unknown]) => {
    // Some marks are booleans, others a status of which only `PROCESSING` means busy.
    if (isMark.test(name)) return [[path + name, value === true || value === 'PROCESSING'] as [string, boolean]]
    // Only plain objects are entered; arrays, null and undefined give nothing. The path grows on
    // the way down: `configState.`, then `configState.config.`, then the mark
    // `configState.config.featureFlagsLoading`.
    return value?.constructor === Object ? findMarks(value, `${path}${name}.`) : []
  })

/**
 * The atom lives in the store of Jotai, where a walk through the Redux state can't find it, so it
 * is added by hand.
 */
const getBusyMarks = () => [
  ...findMarks(store.getState()).flatMap(([mark, isOn]) => (isOn ? [mark] : [])),
  ...(getDefaultStore().get(isBasketLoadingAtom) ? ['isBasketLoadingAtom'] : []),
]

/**
 * Spread into the scenario as the answer. The last two only slow the requests down, so that the
 * work is still under way when the customer gives up or signs out.
 */
const outcomes = {
  success: {},
  refusal: { status: 422, body: { errors: ['No'] } },
  'lost signal': { drop: true },
  cancellation: { delayMs: 20 },
  'sign-out': { delayMs: 20 },
}
type Outcome = keyof typeof outcomes

type Given = {
  outcome: Outcome
  /** The price of the basket. */
  total?: number
  /** One with a menu of its own. */
  branch: Branch
}

type Work = {
  /** Sets the mark, as the customer does it. */
  start: (app: App, given: Given) => unknown
  /** What else the customer has to do until it is done. */
  finish?: (app: App) => Promise<void>
  /** How the customer gives up, where that is possible. */
  cancel?: UnknownAction
  /** The requests that fail; all of them unless said. */
  match?: string
}

/**
 * One choice of a branch sets two marks, that of its menu and that of its products; each has its
 * own row.
 */
const loadBranch = (app: App, { branch }: Given) => app.dispatch(selectBranch(branch))

/**
 * The keys are the paths that `findMarks` builds, letter for letter: a case waits for its key
 * among the marks it has seen.
 */
const works: Record<string, Work> = {
  'accountState.isDeleting': { start: app => app.dispatch(deleteAccount()), cancel: deleteAccountReset() },
  'authentication.authenticating': {
    start: app => app.dispatch(loginProcess({ telephone: '+966502345678', password: 'Passw0rd!' })),
  },
  'authentication.updatingUser': { start: app => app.dispatch(updateUserProcess({ firstName: 'Nora' })) },
  'basketState.basketLoading': { start: app => app.dispatch(doCreateBasket()) },
  'branchState.branchLoading': {
    start: app => app.dispatch(doFetchBranches({ branchType: 'pickup', ...atOlaya })),
  },
  'checkout.checkingOut': {
    // `match` spares the other requests: the basket is priced before a payment, and a failure
    // there could end the work before the payment is asked for.
    start: (app, { total }) => typedCard()(app, total),
    finish: pressOnPage,
    cancel: cancelCheckout(),
    match: 'POST /payment/*',
  },
  'checkout.paymentGatewayLoading': { start: app => app.dispatch(setPaymentGateway()) },
  'checkout.threeDSecureLoading': {
    // This mark comes only after the page of the bank was answered, so the press belongs to the
    // start and happens in every outcome, not just in a success.
    async start(app, { total }) {
      typedCard()(app, total)
      await pressOnPage(app)
    },
    match: 'POST /orders',
  },
  'configState.config.featureFlagsLoading': { start: app => app.dispatch(doFetchFeatureFlags()) },
  isBasketLoadingAtom: {
    start(app, { branch }) {
      // Set before the dispatch, since the watching hangs on the Redux store: a change of the atom
      // alone wakes nobody, but the next action does.
      setBasketLoading(true)
      app.dispatch(confirmRestaurant(branch, 'Payment'))
    },
  },
  'locationState.isDeliverableCalculating': { start: app => app.dispatch(handleSetDeliveryLocation(inRiyadh)) },
  'locationState.isGPSLoading': {
    start(app, { outcome }) {
      jest.spyOn(position, 'requestPermission').mockResolvedValueOnce(true)
      const search = jest.spyOn(position, 'getCurrent').mockResolvedValueOnce(atOlaya)
      // The position comes from the platform, where no scenario reaches it, so its failures are
      // made here. `mockReset` drops the success queued above, which would otherwise be handed out
      // first.
      if (outcome === 'refusal') search.mockReset().mockRejectedValueOnce(new PositionError('denied'))
      if (outcome === 'lost signal') search.mockReset().mockRejectedValueOnce(new PositionError('timeout'))
      app.dispatch(getGeoLocationPermissions())
    },
  },
  'menuItems.branchMenuLoading': { start: loadBranch },
  'menuItems.branchProductsLoading': { start: loadBranch },
  'menuItems.productsLoading': { start: app => app.dispatch(doFetchProducts(true)) },
  'orders.driverStatusLoading': { start: app => app.dispatch(orderDriverStatusFetch('100901')) },
  'orders.loadingCustomerArrival': { start: app => app.dispatch(createCustomerArrivalAsync(900)) },
  'orders.ordersLoading': {
    start: (app, { total }) => typedCard('4000000000000127')(app, total),
    match: 'POST /orders',
  },
  'paymentMethodsState.loading': {
    start: app => app.dispatch(addPaymentMethod(newCard())),
    cancel: clearAddPaymentMethod(),
  },
  'productState.productsLoading': { start: app => app.dispatch(doListProducts()) },
  'upsellingProductState.upsellingProductsLoading': { start: app => app.dispatch(doListUpsellingProducts()) },
}

it('the table names every mark', () => {
  // An undefined state makes the reducer give its initial one, so a mark has to be present there
  // to be found.
  const marks = findMarks(rootReducer(undefined, { type: '' })).map(([mark]) => mark)
  // Both sides are sorted, so order doesn't matter; a row whose mark is gone fails as much as a
  // mark without a row.
  expect([...marks, 'isBasketLoadingAtom'].sort()).toEqual(Object.keys(works).sort())
})

/**
 * A work without `cancel` gives four cases, one with it five.
 */
const cases = Object.entries(works).flatMap(([mark, work]) =>
  (Object.keys(outcomes) as Outcome[])
    .filter(outcome => outcome !== 'cancellation' || work.cancel)
    .map((outcome): [string, Outcome, Work] => [mark, outcome, work]),
)

it.each(cases)('%s does not outlast a %s', async (mark, outcome, { start, finish, cancel, match = '*' }) => {
  const { app, total } = await openCheckout(openApp)
  const branch = await app.ask<Branch>('GET /api/v1/branches/12')
  // Kept answers would hide what happens to the requests.
  queryClient.clear()
  // So many times that no repeated attempt gets through to a success.
  if (outcome !== 'success') await app.ask('POST /practice/scenario', { match, times: 1000, ...outcomes[outcome] })
  const seen = new Set<string>()
  // Runs after every dispatch and collects what was on, even for a moment.
  const stopWatching = store.subscribe(() => getBusyMarks().forEach(busy => seen.add(busy)))

  void start(app, { outcome, total, branch })
  // Without this a mark that was never set would pass.
  await app.until(() => seen.has(mark))
  if (outcome === 'success') await finish?.(app)
  if (outcome === 'cancellation' && cancel) app.dispatch(cancel)
  if (outcome === 'sign-out') app.dispatch(signOut())

  // One step may end before the next begins.
  let quiet = 0
  // Ends at the eleventh quiet look in a row; any mark that is on, not just the one of the case,
  // sets the count back to 0.
  await app.until(() => (quiet = getBusyMarks().length > 0 ? 0 : quiet + 1) > 10)
  stopWatching()
})
