import { navigate } from '../../platform/navigation'
import { clearBasketAfterOrder } from '../../state/basket'
import { setSelectedCar } from '../../state/cars'
import { confirmCurbsideRestaurant, confirmPickupRestaurant, setIsCurbsideOn } from '../../state/location'
import { setSmsOtpFlow } from '../../state/navigation'
import { appStateChange } from '../../state/session'
import { prepareApp, type App } from '../../testing/app'
import { renderInApp } from '../../testing/hooks'
import { withBasket } from '../../testing/places'
import type { Branch } from '../../types/branches'
import { useCodeCheck } from './useCodeCheck'

const openApp = prepareApp()

const car = { id: 5, plateNumber: 'ABC 123', color: 'red', shape: 'SUV', saved: true }

it.each([
  ['who began at the car is asked for it', confirmCurbsideRestaurant, [], 'SavedCars'],
  ['who wants a pickup at the car, too', confirmPickupRestaurant, [setIsCurbsideOn(true)], 'SavedCars'],
  ['who has named the car pays', confirmCurbsideRestaurant, [setSelectedCar(car)], 'Payment'],
  ['who comes in pays', confirmPickupRestaurant, [], 'Payment'],
  ['who has emptied the basket pays nothing', confirmPickupRestaurant, [clearBasketAfterOrder([])], undefined],
])('after the code of a new account, %s', async (_, confirm, choices, next) => {
  const app = await openApp({ customer: 503, before: withBasket() })
  app.dispatch(confirm(await app.ask<Branch>('GET /api/v1/branches/11')))
  choices.forEach(app.dispatch)
  app.dispatch(setSmsOtpFlow({ backAction: 'checkout', successAction: 'checkout' }))
  navigate('Auth', { screen: 'SmsSecure' })
  const { result } = renderInApp(useCodeCheck)
  result.current.send(['1', '2', '3', '4'])
  await app.until(() => !app.routeNames().includes('Auth'))
  expect(app.routeNames()).toEqual(['Home', ...(next ? [next] : [])])
})

it.each([
  ['on return to the app', (app: App) => void app.dispatch(appStateChange('active'))],
  ['after a while', () => jest.mocked(setInterval).mock.calls.forEach(([ask]) => ask())],
])('who has confirmed the number on another phone goes on here %s', async (_, look) => {
  const app = await openApp({ customer: 503 })
  navigate('Auth', { screen: 'SmsSecure' })
  jest.spyOn(globalThis, 'setInterval')
  renderInApp(useCodeCheck)
  await app.ask('POST /api/v1/users/503/validation', { user: { otp: '1234' } }, 503)
  look(app)
  await app.until(() => !app.routeNames().includes('Auth'))
  expect(app.routeNames()).toEqual(['Home', 'Profile'])
})

it('a code that is confirmed below an order leaves the order open', async () => {
  const app = await openApp({ customer: 503 })
  navigate('Home')
  navigate('Auth', { screen: 'SmsSecure' })
  const { result } = renderInApp(useCodeCheck)
  result.current.send(['1', '2', '3', '4'])
  navigate('Order', { id: 907 })
  await app.until(() => !app.routeNames().includes('Auth'))
  expect(app.routeNames()).toEqual(['Home', 'Order'])
})
