import { put, select } from 'typed-redux-saga'
import { translate } from '../i18n/translate'
import { showDialog } from '../platform/dialogs'
import { createLineAnew, getReorder } from '../selectors/reorder'
import { addToBasket, clearBasket, doLoadOrderItemToBasket, doLoadOrderToBasket } from '../state/basket'
import { copyComboSections } from '../state/comboSections'
import { copyOptions } from '../state/itemOptions'
import { tellMissingItems } from './missingItems'
import { watchEvery, watchLatest } from './watch'

/** Tells why nothing of an order can be ordered again. */
export const refuseReorder = ({ isOffMenu }: { isOffMenu: boolean }) =>
  void showDialog({
    title: translate('homeScreen.cannotAddOrderPopup.title'),
    message: isOffMenu ? translate('homeScreen.cannotAddOrderPopup.body') : undefined,
  })

function* handleReorder({ payload }: ReturnType<typeof doLoadOrderToBasket>) {
  const reorder = yield* select(getReorder, payload.items)
  if (reorder.items.length === 0) return refuseReorder(reorder)
  yield* put(clearBasket())
  for (const [index, item] of reorder.items.entries()) yield* put(doLoadOrderItemToBasket(item, index + 1))
  yield* tellMissingItems(reorder.missing.map(({ productName }) => productName))
}

function* handleReorderItem({ payload }: ReturnType<typeof doLoadOrderItemToBasket>) {
  const { orderItem, orderItemIndex: id } = payload
  const line = yield* select(createLineAnew, orderItem)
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
