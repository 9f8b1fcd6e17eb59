import { useStore } from 'react-redux'
import { getCachedCurrentCart, getCachedIsHostBasket, getCachedOwnerBasket } from '../../api/cachedCarts'
import { useConfirmGuestCartMutation } from '../../api/groupCartChanges'
import { useTranslateText } from '../../contexts/locale'
import { useLeadingPress } from '../../hooks/useLeadingPress'
import { getSectionsForProducts } from '../../selectors/comboSections'
import { getMaxBasketTotal } from '../../selectors/configuration'
import { getOptionsForProducts } from '../../selectors/itemOptions'
import { getUserId } from '../../selectors/session'
import { setBasketLoading } from '../../state/atoms'
import { addGroupCartToBasket, validateBasket } from '../../state/basket'
import { addGroupComboChoicesToState } from '../../state/comboSections'
import { addGroupOptionstoState } from '../../state/itemOptions'
import { confirmDeliveryLocation } from '../../state/locationRequests'
import type { RootState } from '../../state/rootReducer'
import type { GroupCart } from '../../types/groupOrders'
import { getSelectedServerComboChoices } from '../../utils/comboSections'
import { alertTotalMaxout } from '../../api/groupOrderAlerts'
import { getCartTotal, validateCartBasketsSchema } from '../../utils/groupOrders'
import { getSelectedServerOptions } from '../../utils/itemOptions'
import { useRefuseBasket } from './useConfirmBasket'

/** The host orders for all: their dishes become the basket of this phone, each under the id that it has in the cart. */
function copyCartToBasket(state: RootState, cart: GroupCart | undefined) {
  const items = validateCartBasketsSchema(cart) ? cart.baskets.flatMap(basket => basket.items) : []
  const productIds = items.map(({ product }) => product.id)
  const options = getOptionsForProducts(state, productIds)
  const sections = getSectionsForProducts(state, productIds)
  return [
    addGroupCartToBasket(items.map(({ id, quantity, product }) => ({ id, quantity, item: product }))),
    addGroupOptionstoState(
      Object.fromEntries(items.map(item => [item.id, getSelectedServerOptions(options[item.product.id] ?? [], item)])),
    ),
    addGroupComboChoicesToState(
      Object.fromEntries(
        items.map(item => [item.id, getSelectedServerComboChoices(item.comboChoices, sections[item.product.id])]),
      ),
    ),
  ]
}

/** The host sends the whole group order on its way to the payment; a guest only says to be done. */
export function useConfirmGroupBasket() {
  const { t } = useTranslateText()
  const store = useStore<RootState>()
  const refuse = useRefuseBasket()
  const { mutate: confirmAsGuest } = useConfirmGuestCartMutation(t)

  return useLeadingPress(() => {
    const state = store.getState()
    const userId = getUserId(state)
    if (!getCachedIsHostBasket(userId)) {
      const basket = getCachedOwnerBasket(userId)
      if (basket) confirmAsGuest({ id: basket.cartId, basketId: basket.id })
      return
    }
    const cart = getCachedCurrentCart()
    setBasketLoading(true)
    copyCartToBasket(state, cart).forEach(action => store.dispatch(action))
    if (!cart?.baskets.some(({ items }) => items.length > 0)) {
      refuse(t('checkoutScreen.groupOrder.cartIsEmpty'))
    } else if (getCartTotal(cart) > (getMaxBasketTotal(state) ?? Infinity)) {
      setBasketLoading(false)
      alertTotalMaxout()
    } else {
      const goOn = () => void store.dispatch(confirmDeliveryLocation(null, 'Payment'))
      store.dispatch(validateBasket(goOn, () => refuse(t('checkoutScreen.unavailableItem'))))
    }
  })
}
