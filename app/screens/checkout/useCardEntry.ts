import { useEffect, useRef } from 'react'
import { useDispatch, useSelector, useStore } from 'react-redux'
import { navigate } from '../../platform/navigation'
import { getBasketError, getTotalsFromBasket, isBasketLoading } from '../../selectors/checkout'
import { doCreateBasket } from '../../state/basket'
import { updateGatewayMessageViewed } from '../../state/paymentMethods'
import type { RootState } from '../../state/rootReducer'

/**
 * The way to the form for another card. After a failure the basket is priced anew first: the form then opens by itself,
 * unless there is a price that the customer hasn't seen.
 */
export function useCardEntry({ isFocused }: { isFocused: () => boolean }) {
  const dispatch = useDispatch()
  const store = useStore<RootState>()
  const isPricing = useSelector(isBasketLoading)
  const seenTotal = useRef<number>(undefined)

  useEffect(() => {
    if (isPricing || seenTotal.current === undefined) return
    const isSame = getTotalsFromBasket(store.getState())?.total === seenTotal.current
    seenTotal.current = undefined
    if (isSame && isFocused()) navigate('PayWithCard')
  }, [isPricing, isFocused, store])

  return function enterCard() {
    dispatch(updateGatewayMessageViewed())
    if (getBasketError(store.getState()) === undefined) {
      navigate('PayWithCard')
    } else {
      seenTotal.current = getTotalsFromBasket(store.getState())?.total
      dispatch(doCreateBasket())
    }
  }
}
