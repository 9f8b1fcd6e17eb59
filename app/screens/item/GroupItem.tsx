import { useState } from 'react'
import { useStore } from 'react-redux'
import { getCachedServerItemDetail } from '../../api/cachedCarts'
import { chooseProductById } from '../../selectors/catalogue'
import { getUserId } from '../../selectors/session'
import type { RootState } from '../../state/rootReducer'
import type { Product } from '../../types/catalogue'
import type { CartItem } from '../../types/groupOrders'
import type { RootRoutes } from '../../types/routes'
import { MissingItem } from './MissingItem'
import { ProductPage } from './ProductPage'
import { useGroupItemActions } from './useGroupItemActions'
import { useItem } from './useItem'

type Params = RootRoutes['Item']

/** A product for the customer's basket in a group order, or an item of it. */
export function GroupItem(params: Params) {
  const store = useStore<RootState>()
  // Decided once: the cart is read again every few seconds, whenever another member changes something.
  const [opened] = useState(() => findOpened(store.getState(), params))
  return opened ? <OpenItem {...opened} isDynamicHero={params.isDynamicHero} /> : <MissingItem />
}

function findOpened(state: RootState, { productId, serverItemId }: Params) {
  const userId = getUserId(state)
  const edited = serverItemId === undefined ? undefined : getCachedServerItemDetail({ userId, itemId: serverItemId })
  if (serverItemId !== undefined && !edited) return undefined
  const product = chooseProductById(state)[edited?.product.id ?? productId ?? 0]
  return product && { product, edited }
}

type Opened = { product: Product; edited?: CartItem; isDynamicHero?: boolean }

function OpenItem({ product, edited, isDynamicHero }: Opened) {
  const item = useItem({ product, quantity: edited?.quantity, editedId: edited?.id })
  const actions = useGroupItemActions(item, edited, isDynamicHero)
  return <ProductPage item={item} lineId={0} ordered={edited} {...actions} />
}
