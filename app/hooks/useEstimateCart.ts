import { useStore } from 'react-redux'
import { useCreateCartFromLineItems } from '../api/estimateCart'
import { QUERY_KEYS, queryClient } from '../api/queryClient'
import { userLineItems } from '../selectors/basket'
import { makePickupChannel } from '../selectors/cartChannel'
import { getMeasuredPosition } from '../selectors/location'
import { setCartResponse } from '../state/atoms'
import type { RootState } from '../state/rootReducer'
import type { ChosenBranch } from '../types/branches'

/** Home and the location screen ask, and an answer may come after its screen has gone. */
let latestRequest = 0

/**
 * Gives the function that runs a confirmation and has the kitchen of its branch look at the basket meanwhile. The payment
 * screen finds the cart in `cartResponseAtom`: never that of an earlier confirmation, and none where the kitchen gives no
 * estimates, the basket is empty or no branch is given.
 */
export function useEstimateCart() {
  const store = useStore<RootState>()
  const createCartFromLineItems = useCreateCartFromLineItems()

  return async (branch: Pick<ChosenBranch, 'id' | 'isOrqEptActive'> | undefined, confirm: () => void) => {
    const request = ++latestRequest
    setCartResponse(undefined)
    // The kitchen is asked about the dishes alone: these lines name no choices.
    const lines = userLineItems(store.getState())
    const position = getMeasuredPosition(store.getState())
    confirm()
    if (!branch?.isOrqEptActive || lines.length === 0) return

    const cart = await createCartFromLineItems(lines, makePickupChannel(branch.id, position))
    if (!cart || request !== latestRequest) return
    void queryClient.invalidateQueries({ queryKey: [QUERY_KEYS.GET_CART_WITH_TIMEOUT, cart.id] })
    setCartResponse(cart)
  }
}
