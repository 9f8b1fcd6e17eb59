import { getDefaultStore } from 'jotai'
import { cartResponseAtom, setCartResponse } from '../state/atoms'
import { addToBasket } from '../state/basket'
import { copyOptions } from '../state/itemOptions'
import { prepareApp } from '../testing/app'
import { makeProduct } from '../testing/catalogue'
import { renderInApp } from '../testing/hooks'
import { atOlaya, standAt } from '../testing/places'
import { useEstimateCart } from './useEstimateCart'

const openApp = prepareApp()
const getCart = () => getDefaultStore().get(cartResponseAtom)
const kitchen = { id: 13, isOrqEptActive: true }
const cheese = { id: 312, name: 'Cheese', price: 150, additive: true, default: false, calories: 80, selected: true }
const options = [{ id: 31, name: 'Extras', choices: [cheese] }]
const before = [
  addToBasket({ id: 1, item: makeProduct({ id: 101 }), quantity: 2 }),
  copyOptions({ lineId: 1, options }),
  standAt(atOlaya),
]

test('the kitchen sees the dishes without their choices, after the confirmation has begun', async () => {
  const app = await openApp({ customer: 501, before })
  const { result } = renderInApp(useEstimateCart)
  await result.current(kitchen, () => expect(getCart()).toBeUndefined())
  expect(getCart()).toMatchObject({ groupOrder: false, branchId: 13 })
  expect((await app.requests('POST /carts')).map(({ body }) => body)).toMatchObject([
    {
      cart: { deliveryMethod: 'pickup', branchId: 13, ...atOlaya },
      items: [{ productId: 101, quantity: 2, choices: [], comboChoices: [] }],
    },
  ])
})

test('a branch without estimates leaves none, not even an older one', async () => {
  const app = await openApp({ customer: 501, before })
  const { result } = renderInApp(useEstimateCart)
  await result.current(kitchen, () => undefined)
  const confirm = jest.fn()
  await result.current({ id: 11, isOrqEptActive: false }, confirm)
  expect(confirm).toHaveBeenCalledTimes(1)
  expect(getCart()).toBeUndefined()
  expect(await app.requests('POST /carts')).toHaveLength(1)
})

test('of two requests only the last one counts, whichever is answered last', async () => {
  const app = await openApp({ customer: 501, before })
  await app.ask('POST /practice/scenario', { match: 'POST /carts', delayMs: 150, times: 1 })
  const { result } = renderInApp(useEstimateCart)
  const [atLocation, atHome] = [renderInApp(useEstimateCart), renderInApp(useEstimateCart)]
  const first = atLocation.result.current(kitchen, () => undefined)
  await app.until(async () => (await app.requests('POST /carts')).length === 1)
  await atHome.result.current({ ...kitchen, id: 18 }, () => undefined)
  await first
  expect(getCart()).toMatchObject({ branchId: 18 })

  setCartResponse(undefined)
  await result.current(undefined, () => undefined)
  expect(getCart()).toBeUndefined()
})
