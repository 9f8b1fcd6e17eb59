import { useDispatch, useSelector } from 'react-redux'
import { useSavedPlaceAt } from '../../api/savedLocations'
import { Row } from '../../components/Row'
import { useColors } from '../../contexts/colors'
import { useTranslateText } from '../../contexts/locale'
import { EditPenCircleIcon } from '../../icons/pens'
import { navigate } from '../../platform/navigation'
import { isNewSavedLocationFlowEnabled } from '../../selectors/configuration'
import { getDeliveryLocation, getHasSavedLocationsEnabled, getSelectedLocationUri } from '../../selectors/location'
import { getIfDeliveryFlow } from '../../selectors/orderFlow'
import { editSavedLocationIconClicked } from '../../state/analytics'
import { selectedLocationUri } from '../../state/location'
import type { SavedDeliveryLocation } from '../../types/location'

/** The customer's own record of the delivery point, if there is one. */
export function usePlaceOfOrder() {
  const point = useSelector(getDeliveryLocation)
  const isEnabled = useSelector(getHasSavedLocationsEnabled)
  const isOffered = useSelector(isNewSavedLocationFlowEnabled)
  const isDelivery = useSelector(getIfDeliveryFlow)
  const place = useSavedPlaceAt(point, isEnabled)
  return isDelivery && isOffered ? place : undefined
}

/** A driver finds the door sooner when the place says more than a point on the map. */
export function SavedLocationReminder({ place }: { place: SavedDeliveryLocation }) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const { maroon, orange } = useColors()
  const uri = useSelector(getSelectedLocationUri)

  function edit() {
    const { id, name, ...details } = place
    // The form saves whatever it was given: a missing flat would be wiped.
    navigate('SavedLocationForm', {
      ...details,
      // Who completes an address in the middle of a payment goes on with the payment.
      replaceTo: 'Payment',
      savedLocationId: id,
      uri,
      locationName: name,
    })
    if (uri) dispatch(selectedLocationUri(uri))
    dispatch(editSavedLocationIconClicked())
  }

  return (
    <Row
      title={t('checkoutScreen.addSavedLocationDetailes')}
      end={<EditPenCircleIcon color={maroon} width={30} height={30} />}
      onPress={edit}
      style={{ borderColor: orange }}
    />
  )
}
