import type { RootState } from '../state/rootReducer'

export const getActiveGroupCart = (state: RootState) => state.groupOrder.activeCart
/** Where this phone was led to: the host may have moved the order since. */
export const getFollowedBranchId = (state: RootState) => state.groupOrder.branchId

/** The members' apps show no discounts, favourites or estimates of their own meanwhile. */
export const isGroupOrderActive = (state: RootState) => state.groupOrder.activeCart !== null
