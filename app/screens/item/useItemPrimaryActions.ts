import { useStore } from 'react-redux'
import { mayAdd } from '../../components/basket/mayAdd'
import { vibrateBasket } from '../../components/basket/vibrateBasket'
import { userLineItems } from '../../selectors/basket'
import { isBasketVibrationEnabled } from '../../selectors/configuration'
import { viewNutrition } from '../../state/analytics'
import { addToBasketAsync, deleteBasket, editBasketAsync } from '../../state/basket'
import type { RootState } from '../../state/rootReducer'
import type { BasketLine } from '../../types/basket'
import { createBasketPayload } from '../../utils/basketPayload'
import { syncSuggestedProductToBasket } from './syncSuggestedProductToBasket'
import type { Item } from './useItem'

type Source = { isDynamicHero?: boolean; categoriesId?: number[] }

/** What the main button of a product page does to the basket on this phone. The page has gone by then. */
export function useItemPrimaryActions(item: Item, line: BasketLine | undefined, source: Source) {
  const store = useStore<RootState>()
  const { dispatch } = store
  const { product, variationItem, variationId, quantity, changedAddOns } = item

  function onButtonPress() {
    if (line && quantity === 0) {
      dispatch(deleteBasket({ lineId: line.id }))
      return
    }
    const state = store.getState()
    if (!mayAdd(state, product, quantity - (line?.quantity ?? 0))) return
    const payload = createBasketPayload({ item: product, quantity })
      .setSelectedVariationId(variationId)
      .setIsDynamicHeroItem(source.isDynamicHero)
      .setCategoriesId(source.categoriesId)
      .setLineItemId(line?.id)
      .build()
    dispatch(line ? editBasketAsync(payload) : addToBasketAsync(payload))
    const lines = userLineItems(state)
    for (const addOn of changedAddOns) syncSuggestedProductToBasket(addOn, lines, dispatch)
    if (isBasketVibrationEnabled(state)) vibrateBasket()
  }

  const onNutritionView = () =>
    void dispatch(viewNutrition({ productId: product.id, calories: variationItem.calories ?? 0 }))

  return { onButtonPress, onNutritionView }
}
