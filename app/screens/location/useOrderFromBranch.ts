import { useDispatch, useStore } from 'react-redux'
import { useEstimateCart } from '../../hooks/useEstimateCart'
import { getIsCurbsideOn } from '../../selectors/orderFlow'
import { confirmRestaurant } from '../../state/locationRequests'
import type { RootState } from '../../state/rootReducer'
import type { ChosenBranch } from '../../types/branches'
import type { OrderFlow } from '../../types/orders'
import type { RouteName } from '../../types/routes'

/** What "Order Here" does, wherever it stands. */
export function useOrderFromBranch(replaceTo: RouteName | undefined) {
  const dispatch = useDispatch()
  const store = useStore<RootState>()
  const askKitchen = useEstimateCart()

  return (branch: ChosenBranch, flow: OrderFlow) => {
    const isPickup = flow === 'pickup' || flow === 'curbside'
    const state = store.getState()
    // The tick may still be on from another branch.
    const isBroughtToCar =
      isPickup && getIsCurbsideOn(state) && branch.acceptingCurbsideOrders !== false && state.lineItems.length > 0
    const target = isBroughtToCar ? 'SavedCars' : replaceTo
    const confirm = () => dispatch(confirmRestaurant(branch, target, 'navigateToBasketPreview'))
    // Without a branch it only forgets the estimate of an earlier choice.
    void askKitchen(isPickup ? branch : undefined, confirm)
  }
}
