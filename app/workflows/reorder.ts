import { put, select } from 'typed-redux-saga'
import { translate } from '../i18n/translate'
import { showDialog } from '../platform/dialogs'
import { getProductByIdOrVariationId, isVariation } from '../selectors/catalogue'
import { getProductOptions } from '../selectors/itemOptions'
import { getProductAvailabileInMenu } from '../selectors/menus'
import { isMenusPerBranchSupported } from '../selectors/orderFlow'
import { getIsProductsNotInBranchMenu, getUnavailableProductsById } from '../selectors/schedules'
import { addToBasket, clearBasket, doLoadOrderItemToBasket, doLoadOrderToBasket } from '../state/basket'
import { copyComboSections } from '../state/comboSections'
import { copyOptions } from '../state/itemOptions'
import type { RootState } from '../state/rootReducer'
import type { PlacedOrderItem } from '../types/orders'
import { getSelectedServerComboChoices } from '../utils/comboSections'
import { getSelectedServerOptions } from '../utils/itemOptions'
import { watchEvery, watchLatest } from './watch'

/** Some orders name their products by texts. */
const getOrderedId = ({ productId }: PlacedOrderItem) => Number(productId)

/** The line that the item makes today; nothing when the menu lacks its product. */
function createLine(state: RootState, orderItem: PlacedOrderItem) {
  const orderedId = getOrderedId(orderItem)
  const item = getProductByIdOrVariationId(state, orderedId)
  const { comboChoices = [], product, quantity } = orderItem
  const selectedComboProducts = getSelectedServerComboChoices(comboChoices, product?.sections)
  const isComplete = comboChoices.length === 0 || selectedComboProducts.length > 0
  if (!item || !isComplete || !getProductAvailabileInMenu(state, item.id)) return undefined
  return {
    item,
    quantity,
    variationId: isVariation(state, orderedId) ? orderedId : undefined,
    selectedOptions: getSelectedServerOptions(getProductOptions(state, orderedId), orderItem),
    selectedComboProducts,
  }
}

const isAnySold = (state: RootState, items: PlacedOrderItem[]) => items.some(item => createLine(state, item))

const warn = (message?: string) =>
  void showDialog({ title: translate('homeScreen.cannotAddOrderPopup.title'), message })

function* handleReorder({ payload: { items } }: ReturnType<typeof doLoadOrderToBasket>) {
  const orderedIds = items.map(getOrderedId)
  if ((yield* select(isMenusPerBranchSupported)) && (yield* select(getIsProductsNotInBranchMenu, orderedIds))) {
    warn(translate('homeScreen.cannotAddOrderPopup.body'))
    return
  }
  const unavailable = yield* select(getUnavailableProductsById, orderedIds)
  const kept = items.filter(item => !unavailable.includes(getOrderedId(item)))
  if (!(yield* select(isAnySold, kept))) {
    warn()
    return
  }
  yield* put(clearBasket())
  for (const [index, item] of kept.entries()) yield* put(doLoadOrderItemToBasket(item, index + 1))
}

function* handleReorderItem({ payload }: ReturnType<typeof doLoadOrderItemToBasket>) {
  const { orderItem, orderItemIndex: id } = payload
  const line = yield* select(createLine, orderItem)
  if (!line) return
  yield* put(addToBasket({ id, ...line }))
  if (orderItem.choices?.length) yield* put(copyOptions({ lineId: id, options: line.selectedOptions }))
  if (orderItem.comboChoices?.length) {
    yield* put(copyComboSections({ lineId: id, sections: line.selectedComboProducts }))
  }
}

export function* reorderWorkflow() {
  yield* watchLatest(doLoadOrderToBasket, handleReorder)
  yield* watchEvery(doLoadOrderItemToBasket, handleReorderItem)
}
