import type { RootState } from '../state/rootReducer'

export const getActiveGroupCart = (state: RootState) => state.groupOrder.activeCart

/** The members' apps show no discounts, favourites or estimates of their own meanwhile. */
export const isGroupOrderActive = (state: RootState) => state.groupOrder.activeCart !== null
