import { goesToAddress } from '../../utils/orderChannels'
import { BranchList, type BranchPanelProps } from './branches/BranchList'
import { SavedLocationsChecker, type DeliveryPanelProps } from './delivery/SavedLocationsChecker'

type Props = DeliveryPanelProps &
  Pick<BranchPanelProps, 'onViewAllConfirmPress' | 'onRetry'> & {
    orderingFlow: BranchPanelProps['orderFlow']
    isLocationAccessGranted: boolean
    onBranchConfirmPress: () => void
  }

/** What stands below the map, or over its lower part. */
export function LocationSelectionCarousel({
  orderingFlow,
  isLocationAccessGranted,
  onBranchConfirmPress,
  onViewAllConfirmPress,
  onRetry,
  ...delivery
}: Props) {
  if (goesToAddress(orderingFlow)) return <SavedLocationsChecker {...delivery} />
  if (!isLocationAccessGranted) return null
  return (
    <BranchList
      orderFlow={orderingFlow}
      onPress={onBranchConfirmPress}
      onViewAllConfirmPress={onViewAllConfirmPress}
      onRetry={onRetry}
    />
  )
}
