import type { ComponentType } from 'react'
import { useDispatch, useSelector } from 'react-redux'
import { TransparentBottomButton, WhiteBottomButton } from '../../../components/BottomButton'
import { useTranslateText } from '../../../contexts/locale'
import type { TextKey } from '../../../i18n/translate'
import { ZolkThruIcon } from '../../../icons/driveThrough'
import { DeliverToIcon } from '../../../icons/places'
import { getBranchLoading } from '../../../selectors/branches'
import { getChannelOffers } from '../../../selectors/channelOffers'
import { hasBranchesNearby } from '../../../selectors/orderFlow'
import { setOrderFlow } from '../../../state/location'
import type { RootState } from '../../../state/rootReducer'
import type { OrderFlow } from '../../../types/orders'
import type { MapFlow } from '../../../utils/orderChannels'
import { PlaceAnswer } from '../PlaceAnswer'

type Refusal = {
  Icon: ComponentType
  title: TextKey
  text: TextKey
  /** The channel that may be had instead. */
  instead: OrderFlow
  insteadText: TextKey
  allBranches: TextKey
  /** Shown from the first question on; else only once it is known that there is nothing to show. */
  isAhead: boolean
}

const refusals: Record<MapFlow, Refusal> = {
  pickup: {
    Icon: DeliverToIcon,
    title: 'locationScreen.pickupChecker',
    text: 'locationScreen.cannotPickup',
    instead: 'delivery',
    insteadText: 'homeScreen.modal.deliverToAddress',
    allBranches: 'locationScreen.pickupLocations',
    isAhead: false,
  },
  online_drive_thru: {
    Icon: ZolkThruIcon,
    title: 'locationScreen.zolkThruChecker',
    text: 'locationScreen.cannotZolkThru',
    instead: 'pickup',
    insteadText: 'homeScreen.modal.pickupFromAddress',
    allBranches: 'locationScreen.zolkThruLocation',
    isAhead: true,
  },
}

/** The channel isn't to be had here; what the customer can do instead. */
export function MethodUnavailable({ flow, onViewAll }: { flow: MapFlow; onViewAll: () => void }) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const isLoading = useSelector(getBranchLoading)
  const { Icon, title, text, instead, insteadText, allBranches, isAhead } = refusals[flow]
  const isOffered = useSelector((state: RootState) => !!getChannelOffers(state)[instead])
  const areNear = useSelector(hasBranchesNearby)
  if (isLoading && !areNear && !isAhead) return null
  return (
    <PlaceAnswer isOverMap icon={<Icon />} title={t(title)} text={t(isLoading ? 'locationScreen.calculating' : text)}>
      <WhiteBottomButton
        buttonText={t(insteadText)}
        disabled={!isOffered}
        onPress={() => dispatch(setOrderFlow(instead))}
      />
      <TransparentBottomButton buttonText={t(allBranches)} onPress={onViewAll} />
    </PlaceAnswer>
  )
}
