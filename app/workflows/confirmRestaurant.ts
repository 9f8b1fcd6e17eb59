import type { Action } from '@reduxjs/toolkit'
import { put, select } from 'typed-redux-saga'
import { navigate, pop } from '../platform/navigation'
import {
  getCurbsideRestaurant,
  getInStoreOrderRestaurant,
  getOrderFlow,
  getPickupRestaurant,
  getZolkThruRestaurant,
} from '../selectors/orderFlow'
import { isUserAuthenticated } from '../selectors/session'
import { setBasketLoading } from '../state/atoms'
import {
  confirmCurbsideRestaurant,
  confirmInStoreOrderRestaurant,
  confirmPickupRestaurant,
  confirmZolkThruRestaurant,
} from '../state/location'
import type { confirmRestaurant } from '../state/locationRequests'
import type { RootState } from '../state/rootReducer'
import type { ChosenBranch } from '../types/branches'
import type { OrderFlow } from '../types/orders'
import type { RouteName } from '../types/routes'
import { handleScanToOrderBranchSync, handleSelectBranchSync } from './branches'
import { deleteUnavailableBasketItems, keepConfirmedPlace, stopsAtPreview } from './confirmPlace'

type BranchChannel = {
  getBranch: (state: RootState) => ChosenBranch | undefined
  confirm: (branch: ChosenBranch) => Action
}

/** How each channel keeps the branch that it orders from. */
export const branchChannels: Record<Exclude<OrderFlow, 'delivery'>, BranchChannel> = {
  pickup: { getBranch: getPickupRestaurant, confirm: confirmPickupRestaurant },
  online_drive_thru: { getBranch: getZolkThruRestaurant, confirm: confirmZolkThruRestaurant },
  in_store_order: { getBranch: getInStoreOrderRestaurant, confirm: confirmInStoreOrderRestaurant },
  curbside: { getBranch: getCurbsideRestaurant, confirm: confirmCurbsideRestaurant },
}

function* handleNavigationAfterBranchSelection(replaceTo: RouteName | undefined, branch: ChosenBranch | undefined) {
  const isSignedIn = yield* select(isUserAuthenticated)
  setBasketLoading(false)
  if (isSignedIn && replaceTo === 'Payment' && !branch) {
    navigate('Location', { replaceTo })
    return
  }
  pop()
  if (isSignedIn || replaceTo === 'Home') navigate(replaceTo ?? 'Home')
  else navigate('Auth', { screen: 'Login' })
}

export function* handleConfirmRestaurant({ payload }: ReturnType<typeof confirmRestaurant>) {
  const { selectedRestaurant: branch, replaceTo, showBasketPreview } = payload
  const channel = yield* select(getOrderFlow)
  if (channel === 'delivery') {
    yield* handleNavigationAfterBranchSelection(replaceTo, branch)
    return
  }

  if (channel !== 'in_store_order') {
    yield* handleSelectBranchSync(branch)
    const cartPlace =
      branch && channel === 'pickup' ? ({ deliveryMethod: 'pickup', branchId: branch.id } as const) : undefined
    if (yield* stopsAtPreview(showBasketPreview, cartPlace)) return
  } else if (branch) {
    yield* handleScanToOrderBranchSync(branch)
  }

  if (branch) {
    yield* deleteUnavailableBasketItems()
    yield* put(branchChannels[channel].confirm(branch))
    yield* keepConfirmedPlace(channel, branch)
  }
  yield* handleNavigationAfterBranchSelection(replaceTo, branch ?? (yield* select(branchChannels[channel].getBranch)))
}
