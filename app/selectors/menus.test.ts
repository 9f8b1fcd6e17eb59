import { doChangeFilter, doSetFeatureFlags } from '../state/configuration'
import { selectPickupRestaurant, setDeliveryAvailability, setOrderFlow } from '../state/location'
import {
  doFetchHeroItemsDone,
  doFetchProductsDone,
  setBranchMenuDone,
  setBranchProductsDone,
  setDeliveryAreaMenuDone,
} from '../state/menus'
import type { RootState } from '../state/rootReducer'
import { makeMenuEntry, makeProduct, makeSection } from '../testing/catalogue'
import { makeOrder } from '../testing/orders'
import { stateAfter } from '../testing/state'
import type { HeroItem, MenuEntry } from '../types/catalogue'
import { heroSectionsWithComboTimeRemaining } from './hero'
import {
  getBranchMenuItemsByCurrentFilterCategory,
  getComboProducts,
  getCustomMenuItems,
  getMenuItemsByCurrentFilterCategory,
  getMenuItemsByFilter,
  getProductAvailabileInMenu,
} from './menus'

const entry = (id: number, filterOrder = 0, fields = {}) =>
  makeMenuEntry(makeProduct({ id, filterOrder, filterCategories: ['burgers'], ...fields }))
const combo = entry(3, 1, { sections: [makeSection({ 1: 0 })] })
const general = doFetchProductsDone([
  entry(1, 3),
  entry(2, 1),
  combo,
  entry(1, 3),
  entry(4, 0, { filterCategories: [] }),
])
const ownMenu = [entry(2), combo]

const areaMenus = doSetFeatureFlags({ deliveryAreaMenu: true })
const inArea = setDeliveryAvailability({ deliveryAreaId: 6, status: 'available', details: '' })
const atBranch = (hasCustomMenu: boolean) => [
  setOrderFlow('pickup'),
  selectPickupRestaurant({ ...makeOrder().branch, hasCustomMenu }),
]
const burgers = doChangeFilter('burgers')

const idsOf = (read: (state: RootState) => MenuEntry[]) => (state: RootState) =>
  read(state).map(({ product }) => product.id)

test.each<[string, (state: RootState) => unknown, RootState, number[]]>([
  ['the whole menu as it is laid out', idsOf(getCustomMenuItems), stateAfter(general), [1, 2, 3, 1, 4]],
  [
    'a category in its order, each product once',
    idsOf(state => getMenuItemsByFilter(state)('burgers')),
    stateAfter(general),
    [2, 3, 1],
  ],
  ['no combos without a delivery area', idsOf(getMenuItemsByCurrentFilterCategory), stateAfter(general), [1, 2, 1, 4]],
  [
    'combos in a delivery area',
    idsOf(getMenuItemsByCurrentFilterCategory),
    stateAfter(general, inArea, burgers),
    [2, 3, 1],
  ],

  [
    'the menu of the area',
    idsOf(getCustomMenuItems),
    stateAfter(general, areaMenus, setDeliveryAreaMenuDone(ownMenu)),
    [2, 3],
  ],
  [
    'the menu of the area while it is switched off',
    idsOf(getCustomMenuItems),
    stateAfter(general, setDeliveryAreaMenuDone(ownMenu)),
    [1, 2, 3, 1, 4],
  ],
  [
    'the menu of the branch',
    idsOf(getCustomMenuItems),
    stateAfter(general, ...atBranch(true), setBranchMenuDone(ownMenu)),
    [2, 3],
  ],
  [
    'a branch without a menu of its own',
    idsOf(getCustomMenuItems),
    stateAfter(general, ...atBranch(false), setBranchMenuDone(ownMenu)),
    [1, 2, 3, 1, 4],
  ],
  ['an empty menu of the branch', idsOf(getCustomMenuItems), stateAfter(general, ...atBranch(true)), [1, 2, 3, 1, 4]],
  ['its combos', idsOf(getComboProducts), stateAfter(general), [3]],
  ['all but its combos', idsOf(getBranchMenuItemsByCurrentFilterCategory), stateAfter(general, burgers), [2, 1]],
])('%s', (_, read, state, ids) => {
  expect(read(state)).toEqual(ids)
})

test('what the general menu has', () => {
  const state = stateAfter(general)
  expect([4, 5, undefined].map(id => getProductAvailabileInMenu(state, id))).toEqual([true, false, false])
})

describe('the carousel', () => {
  const hero = (id: number, productId?: number): HeroItem => ({ id, type: 'MenuItem', productId, imageUrl: '' })
  const limited = { oneTimeSchedule: { publishAt: '2026-01-01T10:00:00Z', expiresAt: '2026-01-01T12:00:00Z' } }
  const products = [makeProduct({ id: 2, ...limited }), makeProduct({ id: 3 })]
  const heroItems = doFetchHeroItemsDone([hero(1, 2), hero(2, 3), hero(3, 9), hero(4)])
  const atMenu = stateAfter(heroItems, ...atBranch(true), setBranchProductsDone(products), setBranchMenuDone(ownMenu))
  const shown = (state: RootState) => heroSectionsWithComboTimeRemaining(state).map(({ id }) => id)

  afterEach(() => jest.useRealTimers())

  test.each([
    ['10:00:00.000', [2, 4]],
    ['10:00:00.001', [1, 2, 4]],
    ['12:00:00.000', [2, 4]],
  ])('shows at %s what the menu sells then', (time, ids) => {
    jest.useFakeTimers({ now: Date.parse(`2026-01-01T${time}Z`) })
    expect(shown(atMenu)).toEqual(ids)
    expect(heroSectionsWithComboTimeRemaining({ ...atMenu })).toBe(heroSectionsWithComboTimeRemaining(atMenu))
  })

  test('is empty over the general menu, and whole over an empty menu', () => {
    expect(shown(stateAfter(heroItems, general))).toEqual([])
    expect(shown(stateAfter(heroItems, general, ...atBranch(true)))).toEqual([1, 2, 3, 4])
  })
})
