import { put, select } from 'typed-redux-saga'
import type { ApiEndpoint } from '../api/endpoints'
import { favoriteOrders } from '../api/favorites'
import { makeCustomerCall } from '../api/makeApiCall'
import { queryClient } from '../api/queryClient'
import { getNextFavoriteName } from '../selectors/orders'
import { markFavorite, setOrderFavoriteName, updateOrderFavoriteState } from '../state/orders'
import { isFailure } from '../utils/failures'
import { watchLatest, watchLeading } from './watch'

/** The home screen asks for the favourites again and again: without this it would get the old ones. */
function* change(endpoint: ApiEndpoint, body?: object) {
  const answer = yield* makeCustomerCall(endpoint, body)
  void queryClient.invalidateQueries({ queryKey: ['favorites'] })
  return answer
}

const toBody = (name: string | null) => ({ favorite: { favorite_name: name } })

function* handleMarkFavorite({ payload: { orderId, favorite } }: ReturnType<typeof markFavorite>) {
  const name = favorite ? yield* select(getNextFavoriteName) : null
  const answer = favorite
    ? yield* change(favoriteOrders.add(orderId), toBody(name))
    : yield* change(favoriteOrders.remove(orderId))
  if (answer === undefined || isFailure(answer)) return
  yield* put(updateOrderFavoriteState(orderId, favorite))
  yield* put(setOrderFavoriteName(orderId, name))
}

function* handleUpdateFavorite({ payload: { orderId, orderProps } }: ReturnType<typeof setOrderFavoriteName>) {
  yield* change(favoriteOrders.rename(orderId), toBody(orderProps.favoriteName))
  // A name that was given meanwhile has not reached the server: this one counts.
  yield* put(setOrderFavoriteName(orderId, orderProps.favoriteName))
}

export function* favoriteWorkflow() {
  yield* watchLatest(markFavorite, handleMarkFavorite)
  // The name that ends a run must not start the next.
  yield* watchLeading(setOrderFavoriteName, handleUpdateFavorite)
}
