import { navigate } from '../../platform/navigation'
import { setSelectedCar } from '../../state/cars'
import { confirmCurbsideRestaurant, confirmPickupRestaurant, setIsCurbsideOn } from '../../state/location'
import { setSmsOtpFlow } from '../../state/navigation'
import { prepareApp } from '../../testing/app'
import { renderInApp } from '../../testing/hooks'
import type { Branch } from '../../types/branches'
import { useCodeCheck } from './useCodeCheck'

const openApp = prepareApp()

const car = { id: 5, plateNumber: 'ABC 123', color: 'red', shape: 'SUV', saved: true }

it.each([
  ['who began at the car is asked for it', confirmCurbsideRestaurant, [], 'SavedCars'],
  ['who wants a pickup at the car, too', confirmPickupRestaurant, [setIsCurbsideOn(true)], 'SavedCars'],
  ['who has named the car pays', confirmCurbsideRestaurant, [setSelectedCar(car)], 'Payment'],
  ['who comes in pays', confirmPickupRestaurant, [], 'Payment'],
])('after the code of a new account, %s', async (_, confirm, choices, next) => {
  const app = await openApp({ customer: 503 })
  app.dispatch(confirm(await app.ask<Branch>('GET /api/v1/branches/11')))
  choices.forEach(app.dispatch)
  app.dispatch(setSmsOtpFlow({ backAction: 'checkout', successAction: 'checkout' }))
  navigate('Auth', { screen: 'SmsSecure' })
  const { result } = renderInApp(useCodeCheck)
  result.current.send(['1', '2', '3', '4'])
  await app.until(() => !app.routeNames().includes('Auth'))
  expect(app.routeNames()).toEqual(['Home', next])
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
