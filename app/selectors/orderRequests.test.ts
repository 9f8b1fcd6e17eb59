import type { UnknownAction } from '@reduxjs/toolkit'
import { getDefaultStore } from 'jotai'
import { cartResponseAtom } from '../state/atoms'
import { addToBasket } from '../state/basket'
import { setSelectedCar } from '../state/cars'
import { doSetProducts } from '../state/catalogue'
import { doSetFeatureFlags } from '../state/configuration'
import { setDiscountsAction } from '../state/discounts'
import {
  confirmCurbsideRestaurant,
  confirmInStoreOrderRestaurant,
  confirmPickupRestaurant,
  confirmZolkThruRestaurant,
  setCountry,
  setDeliveryLocation,
  setIsCurbsideOn,
  setSavedLocation,
} from '../state/location'
import { doLoginUserDone } from '../state/session'
import { makeProduct } from '../testing/catalogue'
import { makeOrder } from '../testing/orders'
import { savedHome } from '../testing/places'
import { user } from '../testing/session'
import { stateAfter } from '../testing/state'
import type { GroupCart } from '../types/groupOrders'
import { getCheckoutBasketParams, getCheckoutParams } from './orderRequests'

const product = makeProduct({ id: 1, price: 1000 })
const items = [{ productId: 1, quantity: 3 }]
const branch = { ...makeOrder().branch, id: 11, isOrqEptActive: true }
const car = { id: 91, plateNumber: '1234 ABC', color: '#377DCA', shape: 'SEDAN', saved: true }
const point = { latitude: 24.7, longitude: 46.6, uri: 'map.png' }
const discount = { id: 5, discountableId: 1, discountType: 'percentage', discountValue: 10 } as const

const open = (...actions: UnknownAction[]) =>
  stateAfter(
    doLoginUserDone(user),
    doSetProducts([product]),
    doSetFeatureFlags({ enableDiscounts: true, savedLocations: true }),
    addToBasket({ id: 1, item: product, quantity: 3 }),
    setCountry('SA'),
    ...actions,
  )

beforeAll(() => getDefaultStore().set(cartResponseAtom, { id: 700 } as GroupCart))
afterAll(() => getDefaultStore().set(cartResponseAtom, undefined))

const toTheCar = [
  confirmCurbsideRestaurant({ ...branch, isOrqEptActive: false }),
  confirmPickupRestaurant({ ...branch, id: 12 }),
  setIsCurbsideOn(true),
]

it.each<[string, UnknownAction[], object, object]>([
  [
    'pickup',
    [confirmPickupRestaurant(branch)],
    { deliveryMethod: 'pickup', restaurantId: 11 },
    { type: 'pickup', restaurantId: '11', cartID: 700 },
  ],
  [
    'pickup at a branch without estimates',
    [confirmPickupRestaurant({ ...branch, isOrqEptActive: false })],
    { deliveryMethod: 'pickup', restaurantId: 11 },
    { type: 'pickup', restaurantId: '11' },
  ],
  [
    'pickup, brought to the car',
    [...toTheCar, setSelectedCar(car)],
    { deliveryMethod: 'pickup', restaurantId: 12 },
    { type: 'curbside', restaurantId: '12', carId: 91 },
  ],
  [
    'pickup, brought to no car',
    toTheCar,
    { deliveryMethod: 'pickup', restaurantId: 12 },
    { type: 'pickup', restaurantId: '12', cartID: 700 },
  ],
  [
    'the drive-through',
    [confirmZolkThruRestaurant(branch)],
    { deliveryMethod: 'online_drive_thru', restaurantId: 11 },
    { type: 'online_drive_thru', restaurantId: '11', cartID: 700 },
  ],
  [
    'the table',
    [confirmInStoreOrderRestaurant(branch)],
    { deliveryMethod: 'in_store_order', restaurantId: 11 },
    { type: 'in_store_order', restaurantId: '11', cartID: 700 },
  ],
  [
    'curbside',
    [confirmCurbsideRestaurant(branch), setSelectedCar(car)],
    { deliveryMethod: 'curbside', restaurantId: 11 },
    { type: 'curbside', restaurantId: '11', cartID: 700, carId: 91 },
  ],
])('%s is priced and ordered at its branch', (_, actions, basket, order) => {
  const state = open(...actions)
  expect(getCheckoutBasketParams(state)).toEqual({ basket: { ...basket, items, discounts: [] } })
  expect(getCheckoutParams(state)).toEqual({ items, ...order })
})

it('a delivery names its point, and of the place that is saved there how to find it', () => {
  const state = open(setDeliveryLocation(point), setSavedLocation({ ...savedHome, ...point }))
  const { latitude, longitude } = point
  expect(getCheckoutBasketParams(state)).toEqual({
    basket: { deliveryMethod: 'home_delivery', items, discounts: [] },
    ...point,
  })
  const order = { items, type: 'home_delivery', latitude, longitude }
  expect(getCheckoutParams(state)).toEqual({ ...order, buildingInfo: 'Villa 12', additionalInfo: 'Ring' })
  const without = open(
    setDeliveryLocation(point),
    setSavedLocation({ ...savedHome, ...point }),
    doSetFeatureFlags({ savedLocations: false }),
  )
  expect(getCheckoutParams(without)).toEqual(order)
  expect(getCheckoutParams(open(setDeliveryLocation(point), setSavedLocation(savedHome)))).toEqual(order)
})

it('with several countries the basket also says where the customer is, but the delivery point comes first', () => {
  const international = doSetFeatureFlags({ enableInStoreOrderingInUAE: true })
  const inRiyadh = { latitude: expect.any(Number) as number, longitude: expect.any(Number) as number }
  expect(getCheckoutBasketParams(open(confirmPickupRestaurant(branch), international))).toMatchObject(inRiyadh)
  expect(getCheckoutBasketParams(open(setDeliveryLocation(point), international))).toMatchObject(point)
})

it('asks for the same discounts when it prices and when it orders', () => {
  const qualifier = { qualifierType: 'minimum_basket_value', value: 3000 } as const
  const state = open(
    confirmPickupRestaurant(branch),
    setDiscountsAction([{ ...discount, discountQualifiers: [qualifier] }]),
  )
  const { discounts } = getCheckoutBasketParams(state).basket
  expect(discounts).toEqual([{ discount_id: 5, discountable_id: 1, discountable_quantity: 3 }])
  expect(getCheckoutParams(state)?.discounts).toEqual(discounts)
})
