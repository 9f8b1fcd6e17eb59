import { useDispatch, useStore } from 'react-redux'
import { useEstimateCart } from '../../hooks/useEstimateCart'
import { hasBasket } from '../../selectors/basket'
import { isOrderedToCar } from '../../selectors/orderFlow'
import { confirmRestaurant } from '../../state/locationRequests'
import type { RootState } from '../../state/rootReducer'
import type { ChosenBranch } from '../../types/branches'
import type { OrderFlow } from '../../types/orders'
import type { RouteName } from '../../types/routes'
import { ORDER_CHANNELS } from '../../utils/orderChannels'

/** What "Order Here" does, wherever it stands. */
export function useOrderFromBranch(replaceTo: RouteName | undefined) {
  const dispatch = useDispatch()
  const store = useStore<RootState>()
  const askKitchen = useEstimateCart()

  return (branch: ChosenBranch, flow: OrderFlow) => {
    const state = store.getState()
    const target = isOrderedToCar(state, branch) && hasBasket(state) ? 'SavedCars' : replaceTo
    const confirm = () => dispatch(confirmRestaurant(branch, target, 'navigateToBasketPreview'))
    // Without a branch it only forgets the estimate of an earlier choice.
    void askKitchen(ORDER_CHANNELS[flow].waitingTime === 'none' ? undefined : branch, confirm)
  }
}
