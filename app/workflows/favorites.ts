import type { Action } from '@reduxjs/toolkit'
import { actionChannel, call, flush, put, race, select, take } from 'typed-redux-saga'
import type { ApiEndpoint } from '../api/endpoints'
import { favoriteOrders } from '../api/favorites'
import { makeCustomerCall } from '../api/makeApiCall'
import { dropOlderRead, refreshOrder } from '../api/queryClient'
import { translate } from '../i18n/translate'
import { showToast } from '../platform/toasts'
import { getNextFavoriteName } from '../selectors/orders'
import { fetchFavoriteOrders, markFavorite, setOrderFavoriteName, updateOrderFavoriteState } from '../state/orders'
import { isFailure } from '../utils/failures'
import { watchEvery } from './watch'

/** The home screen asks for the favourites again and again: without this it would get the old ones. */
function* change(endpoint: ApiEndpoint, body?: object) {
  const answer = yield* makeCustomerCall(endpoint, body)
  if (dropOlderRead('favorites')) yield* put(fetchFavoriteOrders())
  return answer
}

const toBody = (name: string | null) => ({ favorite: { favorite_name: name } })

function* handleMarkFavorite({ payload: { orderId, favorite } }: ReturnType<typeof markFavorite>) {
  const name = favorite ? yield* select(getNextFavoriteName) : null
  // The customer may name the order before the server has answered.
  const isItsName = (action: Action) => setOrderFavoriteName.match(action) && action.payload.orderId === orderId
  const names = yield* actionChannel(isItsName)
  try {
    const answer = favorite
      ? yield* change(favoriteOrders.add(orderId), toBody(name))
      : yield* change(favoriteOrders.remove(orderId))
    // The heart on its ticket follows the order, also after a refusal.
    void refreshOrder(orderId)
    if (answer === undefined || isFailure(answer)) return
    yield* put(updateOrderFavoriteState(orderId, favorite))
    const given = (yield* flush(names)).filter(setOrderFavoriteName.match).at(-1)
    yield* put(setOrderFavoriteName(orderId, given && favorite ? given.payload.orderProps.favoriteName : name))
  } finally {
    names.close()
  }
}

function* handleUpdateFavorite({ payload: { orderId, orderProps } }: ReturnType<typeof setOrderFavoriteName>) {
  const name = orderProps.favoriteName
  const answer = yield* change(favoriteOrders.rename(orderId), toBody(name))
  // An order that is no favourite any more has no name to lose.
  if (isFailure(answer) && name !== null) {
    // Its card shows the new one already.
    showToast({ type: 'warning', text: translate('generalErrors.somethingWentWrong') })
    yield* put(fetchFavoriteOrders())
    return
  }
  // A name that was given meanwhile has not reached the server: this one counts.
  yield* put(setOrderFavoriteName(orderId, name))
}

/** Each order has a run of its own, which only a new mark on the same order ends. */
function* handleEachOrder(mark: ReturnType<typeof markFavorite>) {
  const isSameOrder = (action: Action) => markFavorite.match(action) && action.payload.orderId === mark.payload.orderId
  yield* race([call(handleMarkFavorite, mark), take(isSameOrder)])
}

export function* favoriteWorkflow() {
  yield* watchEvery(markFavorite, handleEachOrder)
  const renamed = new Set<number>()
  yield* watchEvery(setOrderFavoriteName, function* (request) {
    const { orderId } = request.payload
    // The name that ends a run must not start the next one. Here, too, each order has its own.
    if (renamed.has(orderId)) return
    renamed.add(orderId)
    try {
      yield* handleUpdateFavorite(request)
    } finally {
      renamed.delete(orderId)
    }
  })
}
