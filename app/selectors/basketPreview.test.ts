import { addToBasket } from '../state/basket'
import { doSetProducts } from '../state/catalogue'
import { doSetFeatureFlags } from '../state/configuration'
import {
  confirmInStoreOrderRestaurant,
  confirmPickupRestaurant,
  copyConfirmedChannelData,
  selectPickupRestaurant,
  setOrderFlow,
} from '../state/location'
import { setBranchProductsDone, setDeliveryAreaProductsDone } from '../state/menus'
import { makeProduct } from '../testing/catalogue'
import { makeOrder } from '../testing/orders'
import { stateAfter } from '../testing/state'
import { basketPreviewLineItems, chooseBasketPreviewProducts, shouldShowBasketPreview } from './basketPreview'

const listOf = (name: string) => [makeProduct({ name, price: name.length })]
const catalogue = doSetProducts(listOf('catalogue'))
const areaMenus = doSetFeatureFlags({ deliveryAreaMenu: true })
const plain = { ...makeOrder().branch, id: 1 }
const custom = { ...plain, id: 2, hasCustomMenu: true }

/** A confirmed order at a branch, whose products are then loaded anew for another place. */
const atBranch = (branch: typeof plain) => [
  confirmInStoreOrderRestaurant(branch),
  setBranchProductsDone(listOf('old branch')),
  copyConfirmedChannelData('in_store_order'),
  setBranchProductsDone(listOf('new branch')),
]
const atHome = [
  areaMenus,
  setDeliveryAreaProductsDone(listOf('old area')),
  copyConfirmedChannelData('delivery'),
  setDeliveryAreaProductsDone(listOf('new area')),
]
const toBranch = (branch: typeof plain) => [setOrderFlow('pickup'), selectPickupRestaurant(branch)]

test.each([
  ['branch to branch', [...atBranch(custom), ...toBranch(custom)], 'old branch', 'new branch'],
  ['from a branch without a menu of its own', [...atBranch(plain), ...toBranch(custom)], 'catalogue', 'new branch'],
  ['to a branch without a menu of its own', [...atBranch(custom), ...toBranch(plain)], 'old branch', 'catalogue'],
  ['branch to area', [...atBranch(custom), ...atHome.slice(0, 2), setOrderFlow('delivery')], 'old branch', 'old area'],
  ['branch to home', [...atBranch(custom), setOrderFlow('delivery')], 'old branch', 'catalogue'],
  ['area to area', atHome, 'old area', 'new area'],
  ['home to home', [setDeliveryAreaProductsDone(listOf('area'))], 'catalogue', 'catalogue'],
  [
    'area to branch: the area is still the loaded one',
    [...atHome, setBranchProductsDone(listOf('new branch')), ...toBranch(custom)],
    'new area',
    'new branch',
  ],
])('%s', (_, actions, oldName, newName) => {
  const { oldProducts, newProducts } = chooseBasketPreviewProducts(stateAfter(catalogue, ...actions))
  expect([oldProducts[0]?.name, newProducts[0]?.name]).toEqual([oldName, newName])
})

test('a basket is shown before a change only when the change touches it', () => {
  const change = [catalogue, ...atBranch(custom), confirmPickupRestaurant(plain)]
  const full = stateAfter(...change, addToBasket({ id: 1, item: makeProduct(), quantity: 2 }))
  expect(shouldShowBasketPreview(stateAfter(...change))).toBe(false)
  expect(basketPreviewLineItems(full)).toMatchObject([{ id: 1, total: 18, oldTotal: 20 }])
  expect(shouldShowBasketPreview(full)).toBe(true)
})
