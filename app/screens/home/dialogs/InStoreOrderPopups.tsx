import { useIsFocused } from '@react-navigation/native'
import type { StackScreenProps } from '@react-navigation/stack'
import { useState } from 'react'
import { useSelector } from 'react-redux'
import { InStoreOrderPopup } from '../../../components/location/InStoreOrderPopup'
import { isSelectedDeliveryLocationAway } from '../../../selectors/location'
import { getIfInStoreOrderFlow } from '../../../selectors/orderFlow'
import type { RootRoutes } from '../../../types/routes'

/** What there is to say of an order at the restaurant. Why it was refused comes as the route's `handler`. */
export function InStoreOrderPopups({ navigation, route }: StackScreenProps<RootRoutes, 'Home'>) {
  const isFocused = useIsFocused()
  const isInStore = useSelector(getIfInStoreOrderFlow)
  const isAway = useSelector(isSelectedDeliveryLocationAway)
  const handler = isFocused ? route.params?.handler : undefined
  // Taken off the route, so that the same refusal is told again the next time.
  const close = () => navigation.setParams({ handler: undefined })
  return (
    <>
      {handler === 'LocationFar' && isAway && <InStoreOrderPopup name="locationFar" onClose={close} />}
      {isInStore && <Definition key={String(isAway)} isHidden={!isFocused} />}
      {handler === 'FeatureUnavailable' && <InStoreOrderPopup name="featureUnavailable" onClose={close} />}
      {handler === 'ClosedBranch' && <InStoreOrderPopup name="closedBranch" onClose={close} />}
    </>
  )
}

/** Explains the service once, each time an order at the restaurant begins. */
function Definition({ isHidden }: { isHidden: boolean }) {
  const [isRead, setIsRead] = useState(false)
  return isRead || isHidden ? null : <InStoreOrderPopup name="definition" onClose={() => setIsRead(true)} />
}
