import { useSelector } from 'react-redux'
import { useIsGroupOrderActive } from '../../api/activeCart'
import { useErrorHandler } from '../../hooks/useErrorHandler'
import { loadLater } from '../../platform/loadLater'
import { navigate } from '../../platform/navigation'
import { lineItemsSelector } from '../../selectors/basket'
import { getBasketError } from '../../selectors/checkout'
import type { RootState } from '../../state/rootReducer'

const OwnBasketSheet = loadLater(async () => (await import('./OwnBasketSheet')).OwnBasketSheet)

const hasBasket = (state: RootState) => lineItemsSelector(state).length > 0

/** What lies at the foot of the menu: the basket of the group, else the customer's own as soon as there is one. */
export function BasketSheet() {
  const isGroupOrderActive = useIsGroupOrderActive()
  const hasOwnBasket = useSelector(hasBasket)
  // Told here, not in the sheet: a new sheet would tell an old refusal again.
  useErrorHandler(useSelector(getBasketError), () => navigate('Home'))
  if (isGroupOrderActive) return null
  return hasOwnBasket ? <OwnBasketSheet /> : null
}
