import { BranchList, type BranchPanelProps } from './branches/BranchList'
import { SavedLocationsChecker, type DeliveryPanelProps } from './delivery/SavedLocationsChecker'

type Props = DeliveryPanelProps &
  Pick<BranchPanelProps, 'onViewAllConfirmPress' | 'onRetry'> & {
    orderingFlow: BranchPanelProps['orderFlow']
    isLocationAccessGranted: boolean
    onPickupConfirmPress: () => void
    onZolkThruConfirmPress: () => void
  }

/** What stands below the map, or over its lower part. */
export function LocationSelectionCarousel({
  orderingFlow,
  isLocationAccessGranted,
  onPickupConfirmPress,
  onZolkThruConfirmPress,
  onViewAllConfirmPress,
  onRetry,
  ...delivery
}: Props) {
  if (orderingFlow === 'delivery') return <SavedLocationsChecker {...delivery} />
  if (!isLocationAccessGranted) return null
  const isPickup = orderingFlow === 'pickup' || orderingFlow === 'curbside'
  return (
    <BranchList
      orderFlow={orderingFlow}
      onPress={isPickup ? onPickupConfirmPress : onZolkThruConfirmPress}
      onViewAllConfirmPress={onViewAllConfirmPress}
      onRetry={onRetry}
    />
  )
}
