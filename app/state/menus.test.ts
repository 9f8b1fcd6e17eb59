import { makeMenuEntry, makeProduct } from '../testing/catalogue'
import type { HeroItem, MenuEntry } from '../types/catalogue'
import { copyConfirmedChannelData, setCountry } from './location'
import {
  doFetchHeroItemsDone,
  doFetchProducts,
  doFetchProductsDone,
  expireComboFromHeroSection,
  menuItems,
  setBranchMenuDone,
  setBranchMenuStart,
  setBranchProductsDone,
  setBranchProductsStart,
  setDeliveryAreaMenuDone,
  setDeliveryAreaProductsDone,
} from './menus'

const initial = menuItems.getInitialState()
const [branchProducts, deliveryAreaProducts] = [[makeProduct({ id: 1 })], [makeProduct({ id: 2 })]]

test('a branch and a delivery area share the loading flags', () => {
  const loading = menuItems(menuItems(initial, setBranchMenuStart()), setBranchProductsStart())
  const branch = [setBranchMenuDone([]), setBranchProductsDone(branchProducts)]
  const area = [setDeliveryAreaMenuDone([]), setDeliveryAreaProductsDone(deliveryAreaProducts)]
  expect(branch.reduce(menuItems, loading)).toEqual({ ...initial, branchProducts })
  expect(area.reduce(menuItems, loading)).toEqual({ ...initial, deliveryAreaProducts })
})

test.each([
  ['delivery', { branchProducts: [], deliveryAreaProducts }],
  ['curbside', { branchProducts, deliveryAreaProducts: [] }],
] as const)('what was confirmed for %s are the products of that place', (channel, confirmed) => {
  const held = { ...initial, branchProducts, deliveryAreaProducts }
  expect(menuItems(held, copyConfirmedChannelData(channel))).toEqual({ ...held, confirmed })
})

test.each([
  ['SA', { deliveryAreaProducts, confirmed: { branchProducts: [], deliveryAreaProducts } }],
  ['AE', {}],
] as const)('in %s the menu of a delivery area in Riyadh is worth this', (country, kept) => {
  const loaded = [setDeliveryAreaProductsDone(deliveryAreaProducts), copyConfirmedChannelData('delivery')]
  expect([...loaded, setCountry(country)].reduce(menuItems, initial)).toEqual({ ...initial, ...kept })
})

const hero = (id: number, productId?: number): HeroItem => ({ id, type: 'MenuItem', productId, imageUrl: '' })

test.each([
  ['SA', 1],
  ['BH', 0],
] as const)('in %s so many pictures of the Saudi carousel stay: %i', (country, pictures) => {
  const loaded = [doFetchProductsDone([makeMenuEntry(makeProduct())]), doFetchHeroItemsDone([hero(1)])]
  const { heroSectionList, isHeroSectionAwaited } = [...loaded, setCountry(country)].reduce(menuItems, initial)
  expect([heroSectionList.length, isHeroSectionAwaited]).toEqual([pictures, pictures === 0])
})

test('a combo whose time is over leaves the carousel wherever it stands', () => {
  const held = { ...initial, heroSectionList: [hero(1, 5), hero(2), hero(3, 5), hero(4, 6)] }
  expect(menuItems(held, expireComboFromHeroSection(5)).heroSectionList).toEqual([hero(2), hero(4, 6)])
})

test('a tile whose dish is gone leaves the menu', () => {
  const tile = makeMenuEntry(makeProduct())
  const menu = [{ ...tile, product: null } as unknown as MenuEntry, tile]
  expect(menuItems(initial, doFetchProductsDone(menu)).products).toEqual([tile])
})

test('asks for the menu without a payload', () => {
  expect(doFetchProducts(true)).toEqual({ type: 'PRODUCTS_FETCH', forceUpdate: true })
})
