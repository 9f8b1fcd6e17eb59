import { render, screen, userEvent } from '@testing-library/react-native'
import { doLoadOrderToBasket } from '../../state/basket'
import { doSetConfig } from '../../state/configuration'
import { setFavoriteLists } from '../../state/favorites'
import { setCountry } from '../../state/location'
import { doFetchProductsDone } from '../../state/menus'
import { doSetFavoriteOrders, markFavorite } from '../../state/orders'
import { answerDialog } from '../../testing/answerDialog'
import { makeMenuEntry, makeProduct } from '../../testing/catalogue'
import { makeOrder } from '../../testing/orders'
import { createSurroundings } from '../../testing/surroundings'
import type { CountryCode } from '../../types/countries'
import { FavoriteOrdersSection } from './FavoriteOrdersSection'
import { productRepresentingOrder } from './productRepresentingOrder'

const makeLists = (count: number) =>
  Array.from({ length: count }, (_, id) => ({ id, name: `List ${id + 1}`, favoriteListProducts: [] }))

const combos = [1, 2, 3, 4, 5].map(id =>
  makeMenuEntry(
    makeProduct({
      id,
      name: `Combo ${id}`,
      sections: [
        { id, name: 'Drink', requiredSelections: 1, isUpselling: false, allowDuplicateSelections: false, products: [] },
      ],
    }),
  ),
)

const getNames = () => screen.getAllByText(/^(List|Combo) \d$|^View All$/).map(({ props }) => String(props['children']))

test.each<[string, CountryCode, Record<string, boolean>, number, string]>([
  ['lists between combos', 'SA', { enableDynamicCombo: true }, 3, 'Combo 1, List 1, Combo 2, List 2, View All'],
  [
    'lists alone in the Emirates',
    'AE',
    { enableDynamicCombo: true, enableDynamicFavoriteList: true },
    3,
    'List 1, List 2, List 3, View All',
  ],
  ['the first lists', 'SA', { enableDynamicFavoriteList: true }, 6, 'List 1, List 2, List 3, List 4, View All'],
])('shows %s', (_, country, featureFlags, count, names) => {
  const config = doSetConfig({ featureFlags, adminConfiguration: {} })
  const before = [config, setCountry(country), doFetchProductsDone(combos), setFavoriteLists(makeLists(count))]
  render(<FavoriteOrdersSection />, createSurroundings('en', ...before))
  expect(getNames().join(', ')).toBe(names)
})

test('a favourite order is ordered with one tap, and goes only after a question', async () => {
  const orders = [1, 2].map(id => makeOrder({ id, favorite: true, favoriteName: `Usual ${id}` }))
  const config = doSetConfig({ featureFlags: { favoriteOrderFeature: true }, adminConfiguration: {} })
  const { wrapper, actions } = createSurroundings('en', config, doSetFavoriteOrders(orders))
  render(<FavoriteOrdersSection />, { wrapper })

  await userEvent.press(screen.getByRole('button', { name: /Usual 2/ }))
  expect(actions).toEqual([doLoadOrderToBasket(orders[1]!, 'home')])

  const [first, second] = screen.getAllByRole('button', { name: 'Edit' })
  await userEvent.press(first!)
  await userEvent.press(second!)
  await userEvent.press(screen.getByRole('menuitem', { name: 'Delete from favorites' }))
  expect(actions).toHaveLength(1)
  expect(await answerDialog(1)).toMatchObject({ title: 'Delete favorite order' })
  expect(actions.at(-1)).toEqual(markFavorite(2, false, 'home'))
  expect(screen.queryByRole('menuitem')).toBeNull()
})

const burger = makeProduct({ id: 1, filterCategories: ['burgers'] })
const cola = makeProduct({ id: 2, filterCategories: ['beverage'] })
const cake = makeProduct({ id: 3, filterCategories: ['dessert'] })

test.each([
  [[2, 1], burger],
  [[2, 3], cola],
  [[2, 9, 1], undefined],
  [[], undefined],
])('the products %j are shown by one', (ids, product) => {
  const items = ids.map(productId => ({ productId }))
  const order = Object.assign(makeOrder(), { items })
  expect(
    productRepresentingOrder(order, ({ productId }) => [burger, cola, cake].find(({ id }) => id === productId)),
  ).toBe(product)
})
