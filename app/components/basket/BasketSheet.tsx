import { useSelector, useStore } from 'react-redux'
import { useIsGroupOrderActive } from '../../api/activeCart'
import { useErrorHandler } from '../../hooks/useErrorHandler'
import { loadLater } from '../../platform/loadLater'
import { navigate } from '../../platform/navigation'
import { lineItemsSelector } from '../../selectors/basket'
import { getBasketError, getTotalsFromBasket } from '../../selectors/checkout'
import type { RootState } from '../../state/rootReducer'

export const OwnBasketSheet = loadLater(async () => (await import('./OwnBasketSheet')).OwnBasketSheet)
const GroupBasketSheet = loadLater(async () => (await import('../groupOrders/GroupBasketSheet')).GroupBasketSheet)

const hasBasket = (state: RootState) => lineItemsSelector(state).length > 0

/** What lies at the foot of the menu: the basket of the group, else the customer's own as soon as there is one. */
export function BasketSheet() {
  const isGroupOrderActive = useIsGroupOrderActive()
  const store = useStore<RootState>()
  const hasOwnBasket = useSelector(hasBasket)
  // Told here, not in the sheet: a new sheet would tell an old refusal again.
  // After a failed payment the basket still has its price, and the customer can pay again where they are.
  useErrorHandler(useSelector(getBasketError), () => {
    if (!getTotalsFromBasket(store.getState())) navigate('Home')
  })
  if (isGroupOrderActive) return <GroupBasketSheet />
  return hasOwnBasket ? <OwnBasketSheet /> : null
}
