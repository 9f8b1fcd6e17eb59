import { useCallback, useMemo, useState } from 'react'
import { useSelector, useStore } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { translate } from '../../i18n/translate'
import { showDialog } from '../../platform/dialogs'
import { getOpenLines } from '../../selectors/basketTotal'
import { chooseProductById } from '../../selectors/catalogue'
import { canBeOrdered } from '../../selectors/schedules'
import type { RootState } from '../../state/rootReducer'
import type { Product, ProductsById } from '../../types/catalogue'
import { findOrdered } from '../../utils/basketPrice'
import { getProductVariations, getSelectedVariation, variations } from '../../utils/variations'

/** A product that is offered beside the shown one, with the number that the customer wants of it. */
export type AddOn = Product & { quantity: number }

type Start = {
  product: Product
  variationId?: number | null
  quantity?: number
  /** The line or item of the basket that is changed here, which can go down to nothing. None for a new one. */
  editedId?: number
}

type Choice = {
  /** As it was when it was picked: the catalogue may lose it while the page is open. */
  product: Product
  variationId?: number | null
  /** By product id, as far as the customer has changed them. */
  addOns: Record<number, number>
}

/**
 * What a product page shows and lets the customer change, whichever basket it is for. Only what was picked is kept, so a
 * catalogue that is loaded meanwhile changes the prices and no pick.
 */
export function useItem(start: Start) {
  const store = useStore<RootState>()
  const { locale } = useTranslateText()
  const products = useSelector(chooseProductById)
  const [quantity, setQuantity] = useState(start.quantity ?? 1)
  const [choice, setChoice] = useState<Choice>({ ...start, addOns: {} })
  const product = products[choice.product.id] ?? choice.product

  const itemVariations = useMemo(
    () =>
      getProductVariations(product, products, variations(locale)).map(variation => ({
        ...variation,
        isSelected: variation.productId === choice.variationId && variation.productId in products,
      })),
    [product, products, locale, choice.variationId],
  )
  const { selectedVariation, variationItem = product } = getSelectedVariation(itemVariations, product, products)

  const offered = useMemo(() => findAddOns(store.getState(), variationItem, products), [store, variationItem, products])
  const suggestedProducts = useMemo(
    () => offered.map((addOn): AddOn => ({ ...addOn, quantity: choice.addOns[addOn.id] ?? addOn.quantity })),
    [offered, choice.addOns],
  )
  const similarItems = useMemo(() => findProducts(product.similarItems, products), [product.similarItems, products])

  const pick = useCallback(
    (productId: number, change: (old: Choice, product: Product) => Choice) => {
      const picked = chooseProductById(store.getState())[productId]
      if (picked) setChoice(old => change(old, picked))
      else explainMissing()
    },
    [store],
  )
  /** A second press gives it up. */
  const changeVariation = useCallback(
    (variation: { productId: number }) =>
      pick(variation.productId, (old, { id }) => ({
        ...old,
        variationId: old.variationId === id ? undefined : id,
        addOns: {},
      })),
    [pick],
  )
  const handleSimilarItemChange = useCallback(
    (other: { id: number }) => pick(other.id, (_, found) => ({ product: found, addOns: {} })),
    [pick],
  )
  const changeAddonQuantity = useCallback(
    (productId: number, step: 1 | -1) => {
      const ordered = offered.find(({ id }) => id === productId)?.quantity ?? 0
      setChoice(old => ({
        ...old,
        addOns: { ...old.addOns, [productId]: Math.max(0, (old.addOns[productId] ?? ordered) + step) },
      }))
    },
    [offered],
  )

  return {
    /** The one that was opened; a variation of it may be shown in its place. */
    product,
    variationItem,
    variationId: selectedVariation?.productId,
    quantity,
    setQuantity,
    minimumQuantity: start.editedId === undefined ? 1 : 0,
    editedId: start.editedId,
    itemVariations,
    changeVariation,
    similarItems,
    handleSimilarItemChange,
    suggestedProducts,
    /** The rest of them may stand in the basket by now as another phone of the customer wants it. */
    changedAddOns: suggestedProducts.filter(({ quantity }, place) => quantity !== offered[place]?.quantity),
    changeAddonQuantity,
  }
}

export type Item = ReturnType<typeof useItem>

const findProducts = (entries: { productId: number }[] | undefined, products: ProductsById) =>
  (entries ?? []).flatMap(({ productId }) => products[productId] ?? [])

/** Without those that can't be had now: one of them in the basket would stop the whole order. */
function findAddOns(state: RootState, { productUpsellingItems }: Product, products: ProductsById) {
  const lines = getOpenLines(state)
  return findProducts(productUpsellingItems, products)
    .filter(({ id }) => canBeOrdered(state, id))
    .map((product): AddOn => ({ ...product, quantity: findOrdered(lines, product)?.quantity ?? 0 }))
}

export const explainMissing = () =>
  void showDialog({
    title: translate('itemScreen.unavailable.title'),
    message: translate('itemScreen.unavailable.message'),
  })
