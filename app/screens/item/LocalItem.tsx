import { useState } from 'react'
import { useStore } from 'react-redux'
import { getBasketLine } from '../../selectors/basket'
import { chooseProductById } from '../../selectors/catalogue'
import type { RootState } from '../../state/rootReducer'
import type { BasketLine } from '../../types/basket'
import type { Product } from '../../types/catalogue'
import type { RootRoutes } from '../../types/routes'
import { MissingItem } from './MissingItem'
import { ProductPage } from './ProductPage'
import { useItem } from './useItem'
import { useItemPrimaryActions } from './useItemPrimaryActions'

type Params = RootRoutes['Item']

/** A product for the basket on this phone, or a line of it. */
export function LocalItem(params: Params) {
  const store = useStore<RootState>()
  // Decided once: the page's own "Remove" takes the line away while it leaves.
  const [opened] = useState(() => findOpened(store.getState(), params))
  return opened ? <OpenItem {...params} {...opened} /> : <MissingItem />
}

function findOpened(state: RootState, { productId, lineItemId }: Params) {
  const line = lineItemId === undefined ? undefined : getBasketLine(state, Number(lineItemId))
  if (lineItemId !== undefined && !line) return undefined
  const product = chooseProductById(state)[line?.productId ?? productId ?? 0]
  return product && { product, line }
}

function OpenItem({ product, line, ...source }: Params & { product: Product; line?: BasketLine }) {
  const { id, variationId, quantity } = line ?? {}
  const item = useItem({ product, variationId, quantity, editedId: id })
  const actions = useItemPrimaryActions(item, line, source)
  return <ProductPage item={item} lineId={id ?? 0} {...actions} />
}
