import { doAddBranches, doAddZolkThruBranches, setBranchFilter } from '../state/branches'
import { doSetFeatureFlags } from '../state/configuration'
import { selectPickupRestaurant, setOrderFlow } from '../state/location'
import { doAddOrders } from '../state/orders'
import { makeOrder } from '../testing/orders'
import { stateAfter } from '../testing/state'
import type { Branch, BranchFilter } from '../types/branches'
import type { OrderFlow } from '../types/orders'
import { formatTime } from '../utils/openingHours'
import { getCalculatedBranches, getShownBranches } from './branches'

const { branch } = makeOrder()
const makeBranch = (id: number, fields: Partial<Branch> = {}): Branch => ({ ...branch, id, ...fields })

const near = [
  makeBranch(1, { isOpen: false, distance: 40 }),
  makeBranch(2, { acceptingCurbsideOrders: false }),
  makeBranch(3, {
    openingHours: [
      { opensAt: 600, closesAt: 720 },
      { opensAt: 900, closesAt: 1380 },
    ],
  }),
]
const lists = [doAddBranches(near), doAddZolkThruBranches([makeBranch(9)])]
const orders = [
  makeOrder({ id: 1, createdAt: 5, branch: makeBranch(2) }),
  makeOrder({ id: 2, createdAt: 9, branch: makeBranch(3) }),
  makeOrder({ id: 3, createdAt: 9, branch: makeBranch(1) }),
]
const idsOf = (branches: { id: number }[]) => branches.map(({ id }) => id)

test.each<[OrderFlow, BranchFilter, number[]]>([
  ['pickup', 'all_branches', [1, 2, 3]],
  ['curbside', 'open_now', [2, 3]],
  ['pickup', 'curbside', [1, 3]],
  ['online_drive_thru', 'curbside', [9]],
  ['delivery', 'all_branches', []],
  ['in_store_order', 'all_branches', []],
])('%s with %s shows the branches %j', (flow, filter, ids) => {
  expect(idsOf(getCalculatedBranches(stateAfter(...lists, setOrderFlow(flow), setBranchFilter(filter))))).toEqual(ids)
})

test('a card tells the first opening hours, and 0 where the server says nothing', () => {
  const [, second, third] = getCalculatedBranches(stateAfter(...lists, setOrderFlow('pickup')))
  expect(second).toMatchObject({ distance: 0, waitingTime: 10 })
  expect(second).not.toHaveProperty('opensAt')
  expect(third).toMatchObject({ opensAt: formatTime(600), closesAt: formatTime(720) })
})

test('the branch of the newest order comes first where that is switched on, also once one was picked', () => {
  const before = [...lists, setOrderFlow('pickup'), doAddOrders(orders)]
  expect(idsOf(getShownBranches(stateAfter(...before)))).toEqual([1, 2, 3])

  const flag = doSetFeatureFlags({ lastRestaurantRecentlyOrderedFrom: true })
  // The store freezes what it is given.
  const picked = selectPickupRestaurant(getCalculatedBranches(stateAfter(...before, flag))[2])
  const shown = getShownBranches(stateAfter(...before, flag, picked))
  expect(shown.map(({ id, isLastOrderedFrom }) => [id, isLastOrderedFrom])).toEqual([
    [3, true],
    [1, false],
    [2, false],
  ])
})
