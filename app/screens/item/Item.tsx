import type { StackScreenProps } from '@react-navigation/stack'
import { useSelector } from 'react-redux'
import { useIsGroupOrderActive } from '../../api/activeCart'
import { isV2ItemScreen } from '../../selectors/configuration'
import type { RootRoutes } from '../../types/routes'
import { LocalItem } from './LocalItem'
import { ServedItem } from './ServedItem'

/** Every page of a product. Another product opened over it begins anew. */
export function Item({ route: { params } }: StackScreenProps<RootRoutes, 'Item'>) {
  const { productId, lineItemId } = params
  const isGroupOrderActive = useIsGroupOrderActive()
  const isServed = useSelector(isV2ItemScreen) && !isGroupOrderActive
  if (isServed && productId !== undefined) return <ServedItem id={productId} />
  return <LocalItem key={`${productId} ${lineItemId}`} {...params} />
}
