import type { RootState } from '../state/rootReducer'
import type { ChannelOffers } from '../utils/orderOptions'
import { isConfigured, isInStoreEnabled, isPickupEnabled } from './configuration'
import { getShouldEnableDelivery } from './location'
import { getShouldDisableZolkThruPickup } from './orderFlow'

/** A new record each time: compare with `shallowEqual`. */
export const getChannelOffers = (state: RootState): ChannelOffers => ({
  delivery: getShouldEnableDelivery(state),
  // A switch that the server has left out is off. Only before its first answer is there something to wait for.
  pickup: isPickupEnabled(state) ?? (isConfigured(state) ? false : undefined),
  online_drive_thru: !getShouldDisableZolkThruPickup(state),
  in_store_order: !!isInStoreEnabled(state),
  curbside: !!isInStoreEnabled(state),
})
