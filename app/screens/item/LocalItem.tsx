import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { useDispatch, useStore } from 'react-redux'
import { Spinner } from '../../components/Spinner'
import { goBack } from '../../platform/navigation'
import { getBasketLine, lineItemsSelector } from '../../selectors/basket'
import { chooseProductById } from '../../selectors/catalogue'
import { doListProducts } from '../../state/catalogue'
import type { RootState } from '../../state/rootReducer'
import type { BasketLine } from '../../types/basket'
import type { Product } from '../../types/catalogue'
import type { RootRoutes } from '../../types/routes'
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

/** Of the first line, whichever variation or choices it has. */
const countOrdered = (state: RootState, productId: number) =>
  lineItemsSelector(state).find(line => line.productId === productId)?.quantity ?? 0

function OpenItem({ product, line, ...source }: Params & { product: Product; line?: BasketLine }) {
  const { variationId, quantity } = line ?? {}
  const item = useItem({ product, variationId, quantity, isEdited: !!line }, countOrdered)
  const actions = useItemPrimaryActions(item, line, source)
  return <ProductPage item={item} lineId={line?.id ?? 0} {...actions} />
}

/** How long the customer has had the menu back before it loads again, in milliseconds. */
const PAUSE = 2000

/** The catalogue is empty, or lacks what was asked for: back at once, and a new catalogue. */
export function MissingItem() {
  const dispatch = useDispatch()
  useEffect(() => {
    goBack()
    // Goes on after the page has left.
    setTimeout(() => dispatch(doListProducts()), PAUSE)
  }, [dispatch])
  return (
    <View style={centred}>
      <Spinner size="large" theme="dark" />
    </View>
  )
}

const centred = { flex: 1, alignItems: 'center', justifyContent: 'center' } as const
