import { getOpenRoutes } from '../../platform/navigation'
import { getCheckingOut } from '../../selectors/checkout'
import type { RootState } from '../../state/rootReducer'

/** Whether the customer is paying: a host for all, or anybody for an order of their own. */
export const isPaying = (state: RootState) => getOpenRoutes().includes('Payment') || getCheckingOut(state)
