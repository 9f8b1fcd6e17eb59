import { useSelector } from 'react-redux'
import { useTranslateText } from '../../../contexts/locale'
import { calculateIfDeliverable, getDeliveryAvailabilityMessage, getIfDeliverable } from '../../../selectors/location'
import type { Coordinates, SavedDeliveryLocation } from '../../../types/location'
import { checkIfDefaultLocation, getAddressText } from '../../../utils/location'
import { AddressCard } from './AddressCard'
import { SavedLocationsCarousel } from './SavedLocationsCarousel'

export type DeliveryPanelProps = {
  userShouldSeeSavedLocations: boolean
  savedLocations: SavedDeliveryLocation[]
  /** The point under the pin, once the map has come to rest. */
  selectedLocation: Coordinates | undefined
  /** The map is on its way from there to another one. */
  isMoving: boolean
  isBusy: boolean
  onDeliveryConfirmPress: () => void
}

/** The saved places to choose from, or what can be said of the point under the pin. */
export function SavedLocationsChecker({
  userShouldSeeSavedLocations,
  savedLocations,
  selectedLocation,
  isMoving,
  isBusy,
  onDeliveryConfirmPress,
}: DeliveryPanelProps) {
  const { t } = useTranslateText()
  const isCalculating = useSelector(calculateIfDeliverable) || isMoving
  const isDeliverable = useSelector(getIfDeliverable)
  const answer = useSelector(getDeliveryAvailabilityMessage)
  if (userShouldSeeSavedLocations) return <SavedLocationsCarousel locations={savedLocations} />

  const isDefault = checkIfDefaultLocation(selectedLocation)
  // Without an answer the question has failed.
  const details = answer ?? t('generalErrors.somethingWentWrong')
  return (
    <AddressCard
      addressText={getAddressText(t, selectedLocation, { isCalculating, isDefault, details })}
      isNotDeliverable={!selectedLocation || isDefault || !isDeliverable || isCalculating}
      isBusy={isBusy}
      onPress={onDeliveryConfirmPress}
    />
  )
}
