import { useState } from 'react'
import { useDispatch, useSelector, useStore } from 'react-redux'
import type { TakePicture } from '../../contexts/region'
import { useEstimateCart } from '../../hooks/useEstimateCart'
import { getOpenRoutes, navigate, replace } from '../../platform/navigation'
import { getHasSavedLocationsEnabled, getShowSavedLocationsEditMapFlow } from '../../selectors/location'
import { getBranchMenuLoading } from '../../selectors/menus'
import { getSelectedRestaurant } from '../../selectors/orderFlow'
import { selectedLocationUri, setOrderFlow, setUserShouldEditMapSnapshot } from '../../state/location'
import { confirmDeliveryLocation } from '../../state/locationRequests'
import type { RootState } from '../../state/rootReducer'
import type { Coordinates } from '../../types/location'
import type { OrderFlow } from '../../types/orders'
import type { SavedLocationParameters } from '../../types/routes'
import { isSameOnMap } from '../../utils/location'
import { useOrderFromBranch } from './useOrderFromBranch'

type Props = {
  orderingFlow: OrderFlow
  parameters: SavedLocationParameters | undefined
  /** The point under the pin. */
  selectedLocation: Coordinates | undefined
  takePicture: TakePicture
}

/** The two ways to say "here". */
export function useConfirmPlace({ orderingFlow, parameters, selectedLocation: point, takePicture }: Props) {
  const dispatch = useDispatch()
  const store = useStore<RootState>()
  const orderFromBranch = useOrderFromBranch(parameters?.replaceTo)
  // For a delivery it only forgets the estimate of an earlier choice.
  const askKitchen = useEstimateCart()
  const [isBusy, setIsBusy] = useState(false)
  const [confirmed, setConfirmed] = useState<Coordinates>()
  const isMenuLoading = useSelector(getBranchMenuLoading)
  const replaceTo = parameters?.replaceTo

  function onBranchConfirmPress() {
    dispatch(setOrderFlow(orderingFlow))
    const branch = getSelectedRestaurant(store.getState())
    if (branch) orderFromBranch(branch, orderingFlow)
  }

  /** The form of a saved place gets back what it gave, with the new point. Nothing is confirmed yet. */
  function returnToForm(point: Coordinates, uri: string) {
    const place = { ...parameters, ...point, uri }
    if (getOpenRoutes().includes('SavedLocationForm')) navigate('SavedLocationForm', place)
    else replace('SavedLocationForm', place)
    dispatch(setUserShouldEditMapSnapshot(false))
  }

  function onDeliveryConfirmPress() {
    dispatch(setOrderFlow(orderingFlow))
    if (!point) return
    setConfirmed(point)
    const isMoved = getShowSavedLocationsEditMapFlow(store.getState())
    const canBeSaved = getHasSavedLocationsEnabled(store.getState())
    setIsBusy(true)
    const goOn = (uri: string) => {
      setIsBusy(false)
      if (isMoved) return returnToForm(point, uri)
      // The payment shows where the order goes.
      dispatch(selectedLocationUri(uri))
      const next = canBeSaved
        ? confirmDeliveryLocation(point, 'SavedLocationForm', { uri, replaceTo }, true)
        : confirmDeliveryLocation(point, replaceTo, undefined, true)
      void askKitchen(undefined, () => dispatch(next))
    }
    // A place that isn't kept needs no better picture than what the customer sees.
    takePicture(point, goOn, () => setIsBusy(false), !isMoved && !canBeSaved)
  }

  return {
    isBusy,
    /** Whether the map must stay where it is: the menu that loads is that of the last point asked about. */
    isHeld: isBusy || (isMenuLoading && !!confirmed && !!point && isSameOnMap(confirmed, point)),
    onBranchConfirmPress,
    onDeliveryConfirmPress,
  }
}
