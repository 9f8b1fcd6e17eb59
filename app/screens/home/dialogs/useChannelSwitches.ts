import { useMemo } from 'react'
import { useSelector } from 'react-redux'
import { isInStoreEnabled, isPickupEnabled, isPickupFromDriveThruEnabled } from '../../../selectors/configuration'
import { getShouldEnableDelivery } from '../../../selectors/location'

/** Which channels can be had; the same record until one changes. */
export function useChannelSwitches() {
  const delivery = useSelector(getShouldEnableDelivery)
  const pickup = useSelector(isPickupEnabled)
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
