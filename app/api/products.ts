import { skipToken, useQuery } from '@tanstack/react-query'
import { useSelector } from 'react-redux'
import { getDeliveryAreaId } from '../selectors/location'
import { getBranchOfChannel, getOrderFlow } from '../selectors/orderFlow'
import type { RootState } from '../state/rootReducer'
import type { Product } from '../types/catalogue'
import type { OrderFlow } from '../types/orders'
import { goesToAddress } from '../utils/orderChannels'
import { STALE_TIME } from '../utils/staleTimes'
import { askServer } from './askServer'
import { get, getTimeInMilliSeconds } from './endpoints'
import { QUERY_KEYS } from './queryClient'
import { getFullURL, path, toQuery } from './urls'

const getBranchId = (state: RootState) => getBranchOfChannel(state)?.id

/** The channel of the order, and the branch or delivery area that serves it, once one is chosen. */
export function useProductRequestContext() {
  const channel = useSelector(getOrderFlow)
  const channelId = useSelector(goesToAddress(channel) ? getDeliveryAreaId : getBranchId) ?? undefined
  return { channel, channelId }
}

/** Stands apart from the table of endpoints: no workflow asks for it. */
function getProductDetail(productId: number, channel: OrderFlow, channelId: number) {
  const place = goesToAddress(channel) ? { deliveryAreaId: channelId } : { branchId: channelId }
  const url = path`/products/${productId}` + toQuery({ channel, ...place })
  return get<Product>(url, { fullUrl: getFullURL(url, 'api/v2') })
}

/** A product with the price and stock of where it is ordered. */
export function useFetchProductQuery(productId: number | undefined) {
  const { channel, channelId } = useProductRequestContext()
  return useQuery({
    queryKey: [QUERY_KEYS.FETCH_PRODUCT, productId, channel, channelId],
    queryFn:
      productId === undefined || channelId === undefined
        ? skipToken
        : ({ signal }) => askServer(getProductDetail(productId, channel, channelId), { signal }),
    staleTime: getTimeInMilliSeconds(STALE_TIME.branchProducts),
  })
}
