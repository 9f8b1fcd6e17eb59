import type { RootState } from '../state/rootReducer'
import type { Branch, BranchFilter, BranchSummary } from '../types/branches'
import { formatTime } from '../utils/openingHours'
import { isLastRestaurantRecentlyOrderedFromEnabled } from './configuration'
import { createSelector } from './createSelector'
import { getOrderChannel, getSelectedRestaurant } from './orderFlow'
import { getAllOrders } from './orders'

export const getSelectedBranchFilter = ({ branchState }: RootState) => branchState.selectedBranchFilter
export const getBranchLoading = ({ branchState }: RootState) => branchState.branchLoading
/** The last request for branches got no answer. */
export const getHasBranchFailure = ({ branchState }: RootState) => branchState.hasBranchFailure

const none: Branch[] = []

/** The branches of the channel, in the server's order: the nearest first. */
export function getSortedBranches(state: RootState) {
  const { list } = getOrderChannel(state)
  return list ? state.branchState[list] : none
}

/** The selected branch as the newest list knows it: it may have closed since the customer chose it. */
export const getSelectedBranchNow = createSelector([getSelectedRestaurant, getSortedBranches], (selected, branches) => {
  const now = branches.find(({ id }) => id === selected?.id)
  return selected && now ? { ...selected, isOpen: now.isOpen, waitingTime: now.estimatedWaitingTime || 0 } : selected
})

const shows: Record<BranchFilter, (branch: Branch) => boolean> = {
  all_branches: () => true,
  open_now: ({ isOpen }) => isOpen,
  curbside: ({ acceptingCurbsideOrders }) => acceptingCurbsideOrders,
}

export const getFilteredBranches = createSelector([getSortedBranches, getSelectedBranchFilter], (branches, filter) =>
  branches.filter(shows[filter]),
)

function summarise(branch: Branch, format: typeof formatTime): BranchSummary {
  const { openingHours, estimatedWaitingTime, supportsPickupCustomerArrivalFlow: _, ...facts } = branch
  // Branches that close over noon have several entries; the lists show the first.
  const hours = openingHours?.[0]
  return {
    ...facts,
    // The lists search in them, and show them.
    name: branch.name ?? '',
    city: branch.city ?? '',
    addressDescription: branch.addressDescription ?? '',
    waitingTime: estimatedWaitingTime || 0,
    distance: branch.distance || 0,
    ...(hours && { opensAt: format(hours.opensAt), closesAt: format(hours.closesAt) }),
  }
}

export const getCalculatedBranches = createSelector([getFilteredBranches], branches => {
  // Phones write times slowly, and hundreds of branches share a few.
  const written = new Map<number | null | undefined, string>()
  const format: typeof formatTime = minutes => {
    const time = written.get(minutes) ?? formatTime(minutes)
    written.set(minutes, time)
    return time
  }
  return branches.map(branch => summarise(branch, format))
})

/** The branch of the customer's newest order comes first. The mark stands on copies: a picked record is frozen. */
export const getLastBranchesOrderedFrom = createSelector([getCalculatedBranches, getAllOrders], (branches, orders) => {
  const [first, ...others] = orders
  const newest = others.reduce((latest, order) => (order.createdAt > (latest?.createdAt ?? 0) ? order : latest), first)
  const marked = branches.map(branch => ({ ...branch, isLastOrderedFrom: branch.id === newest?.branch?.id }))
  return [
    ...marked.filter(({ isLastOrderedFrom }) => isLastOrderedFrom),
    ...marked.filter(({ isLastOrderedFrom }) => !isLastOrderedFrom),
  ]
})

/** What cards, pins and rows show: all count their places in this one list. */
export const getShownBranches = (state: RootState) =>
  isLastRestaurantRecentlyOrderedFromEnabled(state) ? getLastBranchesOrderedFrom(state) : getCalculatedBranches(state)
