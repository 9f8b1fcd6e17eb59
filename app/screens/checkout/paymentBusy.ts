import { getCheckingOut, isBasketLoading } from '../../selectors/checkout'
import { ordersLoading } from '../../selectors/orders'
import type { RootState } from '../../state/rootReducer'

/** A payment runs, or the basket has no price yet: nothing else may begin. */
export const isPaymentBusy = (state: RootState) =>
  getCheckingOut(state) || isBasketLoading(state) || ordersLoading(state)
