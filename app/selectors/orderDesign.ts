import type { RootState } from '../state/rootReducer'
import type { PlacedOrder } from '../types/orders'
import { getIsNewDesign } from '../utils/orders'
import {
  isNewCurbsideDesignEnabled,
  isNewDeliveryDesignEnabled,
  isNewInStoreDesignEnabled,
  isNewPickupDesignEnabled,
} from './configuration'

/** Whether the order opens in "OrderDetails", else in "Order". */
export const isShownInNewDesign = (state: RootState, { deliveryMethod }: Pick<PlacedOrder, 'deliveryMethod'>) =>
  getIsNewDesign({
    deliveryMethod,
    delivery: isNewDeliveryDesignEnabled(state),
    pickup: isNewPickupDesignEnabled(state),
    inStore: isNewInStoreDesignEnabled(state),
    curbside: isNewCurbsideDesignEnabled(state),
  })
