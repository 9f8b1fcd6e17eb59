import { navigate } from '../platform/navigation'
import { restartApp } from '../platform/restart'
import { storage } from '../platform/storage'
import { openNavigation } from '../testing/navigation'
import { HOUR } from '../utils/durations'
import { getClosedPages, keepInvitation, restartInPlace, resumeJourney } from './journey'
import { copyConfirmedChannelData, setOrderFlow } from './location'
import { backupRouteParams } from './navigation'
import { signOut } from './session'
import { store } from './store'

jest.mock('../platform/restart')

beforeEach(() => jest.useFakeTimers())

/** What the next start finds. */
async function startAnew() {
  store.dispatch(signOut())
  store.dispatch(backupRouteParams(undefined))
  await resumeJourney()
  return store.getState()
}

test('a restart of the own making goes on where the customer was', async () => {
  openNavigation()
  // Such a restart never comes back.
  jest.mocked(restartApp).mockReturnValue(new Promise(() => {}))
  store.dispatch(setOrderFlow('pickup'))
  store.dispatch(copyConfirmedChannelData('pickup'))
  store.dispatch(backupRouteParams({ sort: 'store', id: '12' }))
  navigate('OrderDetails', { id: 901 })
  void restartInPlace()
  await jest.advanceTimersByTimeAsync(100)
  expect(restartApp).toHaveBeenCalledTimes(1)
  const { locationState, navigationState } = await startAnew()
  expect(locationState.orderFlow).toBe('pickup')
  expect(navigationState.routeParams).toEqual({ sort: 'store', id: '12' })
  expect(getClosedPages()).toEqual([{ name: 'OrderDetails', params: { id: 901 } }])

  // The start after that is the customer's own.
  expect((await startAnew()).locationState.orderFlow).toBe('delivery')
})

test('an invitation waits for an hour, over several starts', async () => {
  const invitation = { sort: 'carts', id: 'k3f9q', hostName: 'Sara' }
  await keepInvitation(invitation)
  for (let start = 0; start < 2; start++) expect((await startAnew()).navigationState.routeParams).toEqual(invitation)
  jest.setSystemTime(Date.now() + HOUR)
  expect((await startAnew()).navigationState.routeParams).toBeUndefined()
})

test.each([
  { place: { orderFlow: 'boat', confirmed: {} } },
  { place: { orderFlow: 'pickup', confirmed: { orderFlow: 'pickup' }, location: null } },
  { place: { ...store.getState().locationState, orderFlow: 'pickup' }, pages: 'Order' },
])('a journey that this app would not understand is forgotten: %j', async damaged => {
  await storage.setItem('journey', JSON.stringify({ savedAt: Date.now(), ...damaged }))
  expect((await startAnew()).locationState.orderFlow).toBe('delivery')
})
