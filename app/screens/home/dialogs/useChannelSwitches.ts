import { useMemo } from 'react'
import { useSelector } from 'react-redux'
import {
  isConfigured,
  isInStoreEnabled,
  isPickupEnabled,
  isPickupFromDriveThruEnabled,
} from '../../../selectors/configuration'
import { getShouldEnableDelivery } from '../../../selectors/location'
import type { RootState } from '../../../state/rootReducer'

/** A switch that the server has left out is off. Only before its first answer is there something to wait for. */
const isPickupOffered = (state: RootState) => isPickupEnabled(state) ?? (isConfigured(state) ? false : undefined)

/** Which channels can be had; the same record until one changes. */
export function useChannelSwitches() {
  const delivery = useSelector(getShouldEnableDelivery)
  const pickup = useSelector(isPickupOffered)
  const zolkThru = useSelector(isPickupFromDriveThruEnabled)
  const inStore = !!useSelector(isInStoreEnabled)
  return useMemo(
    () => ({
      isDeliveryEnabled: delivery,
      isPickupEnabled: pickup,
      isPickupFromDriveThruEnabled: zolkThru,
      isInStoreEnabled: inStore,
    }),
    [delivery, pickup, zolkThru, inStore],
  )
}
