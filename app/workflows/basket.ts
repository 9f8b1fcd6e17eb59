import { put, select } from 'typed-redux-saga'
import { getBasketLine, lineItemsSelector } from '../selectors/basket'
import { getComboSectionsByLine } from '../selectors/comboSections'
import { getNonBasketLineOptions, getOptionsByLine } from '../selectors/itemOptions'
import { findSameLine, getConfiguredChoices, type Choices } from '../selectors/orderItems'
import { getObstacleFinder } from '../selectors/schedules'
import { dynamicHeroAddedToBasket } from '../state/analytics'
import { addToBasket, addToBasketAsync, deleteBasket, editBasket, editBasketAsync } from '../state/basket'
import {
  clearNonBasketCurrentComboSections,
  copyComboSections,
  deleteSavedLineComboSections,
} from '../state/comboSections'
import {
  clearNonBasketCurrentLineOptions,
  copyOptions,
  copyOptionsAsync,
  deleteSavedLineOptions,
} from '../state/itemOptions'
import type { RootState } from '../state/rootReducer'
import type { BasketPayload } from '../types/basket'
import type { ProductOption } from '../types/catalogue'
import { getNextLineItemIndex, getSoldId, isSameVariation } from '../utils/basketLines'
import { getOptionsForOrder, getSelectedOptionsWithChoice, keepChoices } from '../utils/itemOptions'
import { watchEvery, watchLatest } from './watch'

// Which line of the basket an item joins. The same product in the same variation with the same choices is one line. What
// is being configured stands under line 0 of the two tables of choices, which no line of the basket has.

/** A plus beside the basket changes a line whose page nobody has opened: its own choices stay. */
function getEdited(state: RootState, { item, lineId, variationId }: BasketPayload): Choices {
  const configured = getConfiguredChoices(state)
  const isOpened = configured.options.length > 0 || configured.sections.length > 0
  const line = getBasketLine(state, lineId)
  // Another product may not offer them.
  const isSameProduct = line?.productId === item.id && isSameVariation(line.variationId, variationId)
  if (isOpened || !isSameProduct) return configured
  // A dish whose only topping is gone has a page without any: with that topping it could never be had again.
  const isOffered = (option: ProductOption) =>
    getObstacleFinder(state)(getSoldId(line), [], getOptionsForOrder(getSelectedOptionsWithChoice([option]))) !==
    'choiceGone'
  return {
    options: getOptionsByLine(state, lineId).filter(isOffered),
    sections: getComboSectionsByLine(state, lineId),
  }
}

const getNextId = (state: RootState) => getNextLineItemIndex(lineItemsSelector(state))

function* storeChoices(lineId: number, { options, sections }: Choices) {
  if (sections.length > 0) yield* put(copyComboSections({ lineId, sections }))
  else if (options.length > 0) yield* put(copyOptions({ lineId, options }))
}

function* clearConfigured() {
  yield* put(clearNonBasketCurrentLineOptions())
  yield* put(clearNonBasketCurrentComboSections())
}

/**
 * The page of an item opens, or shows another variation: with what was chosen there already, else with the choices of its
 * line, as long as the same options are offered.
 */
function* handleCopyOptionsAsync({ payload: { lineId, options = [] } }: ReturnType<typeof copyOptionsAsync>) {
  const stored = yield* select(getOptionsByLine, lineId)
  const configured = yield* select(getNonBasketLineOptions)
  if (lineId && stored.length === 0) yield* put(copyOptions({ lineId, options }))
  yield* put(
    copyOptions({ lineId: 0, options: keepChoices(options, configured) ?? keepChoices(options, stored) ?? options }),
  )
}

function* handleAddToBasketAsync({ payload }: ReturnType<typeof addToBasketAsync>) {
  const choices = yield* select(getConfiguredChoices)
  const id = (yield* select(findSameLine, payload, choices)) ?? (yield* select(getNextId))
  yield* storeChoices(id, choices)
  yield* put(addToBasket({ ...payload, id, selectedOptions: choices.options, selectedComboProducts: choices.sections }))
  if (payload.isDynamicHero) {
    yield* put(dynamicHeroAddedToBasket({ productId: payload.item.id, categoriesId: payload.categoriesId ?? [] }))
  }
  yield* clearConfigured()
}

/** With other choices the line joins the one that has them already, or becomes a new one. */
function* handleEditBasketAsync({ payload }: ReturnType<typeof editBasketAsync>) {
  const { lineId } = payload
  const choices = yield* select(getEdited, payload)
  const edit = { ...payload, id: lineId, selectedOptions: choices.options, selectedComboProducts: choices.sections }
  const nextId = yield* select(getNextId)
  const sameId = yield* select(findSameLine, payload, choices)
  const mergeLines = sameId !== lineId
  if (mergeLines) yield* put(deleteBasket({ lineId }))
  if (sameId !== undefined) {
    yield* put(editBasket({ ...edit, lineId: sameId, mergeLines }))
  } else {
    yield* storeChoices(nextId, choices)
    yield* put(addToBasket({ ...edit, id: nextId }))
  }
  yield* clearConfigured()
}

function* handleDeleteBasket({ payload }: ReturnType<typeof deleteBasket>) {
  yield* put(deleteSavedLineOptions(payload))
  yield* put(deleteSavedLineComboSections(payload))
  yield* clearConfigured()
}

export function* optionsWorkflow() {
  yield* watchLatest(copyOptionsAsync, handleCopyOptionsAsync)
  yield* watchLatest(addToBasketAsync, handleAddToBasketAsync)
  yield* watchLatest(editBasketAsync, handleEditBasketAsync)
  // A new place can take several lines at once.
  yield* watchEvery(deleteBasket, handleDeleteBasket)
}
