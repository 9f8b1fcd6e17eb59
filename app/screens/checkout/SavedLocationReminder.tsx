import { View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { useSavedPlaceAt } from '../../api/savedLocations'
import { Card } from '../../components/Card'
import { RTLComponent } from '../../components/RTLComponent'
import { Text } from '../../components/Text'
import { Touchable } from '../../components/Touchable'
import { useColors } from '../../contexts/colors'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { CaretIcon } from '../../icons/arrows'
import { EditPenCircleIcon } from '../../icons/pens'
import { navigate } from '../../platform/navigation'
import { isNewSavedLocationFlowEnabled } from '../../selectors/configuration'
import {
  getDeliveryLocation,
  getHasSavedLocationsEnabled,
  getSelectedLocationUri,
  getSelectedSavedLocation,
} from '../../selectors/location'
import { getIfDeliveryFlow } from '../../selectors/orderFlow'
import { editSavedLocationIconClicked } from '../../state/analytics'
import { selectedLocationUri } from '../../state/location'
import { text } from '../../theme/text'
import type { SavedDeliveryLocation } from '../../types/location'
import { useOptionBoxStyles } from './optionBoxes'

/** The customer's own record of the delivery point, if there is one. */
export function usePlaceOfOrder() {
  const point = useSelector(getDeliveryLocation)
  const isEnabled = useSelector(getHasSavedLocationsEnabled)
  const isOffered = useSelector(isNewSavedLocationFlowEnabled)
  const isDelivery = useSelector(getIfDeliveryFlow)
  const place = useSavedPlaceAt(point, isEnabled, useSelector(getSelectedSavedLocation))
  return isDelivery && isOffered ? place : undefined
}

/** A driver finds the door sooner when the place says more than a point on the map. */
export function SavedLocationReminder({ place }: { place: SavedDeliveryLocation }) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const { maroon, deepRed, orange } = useColors()
  const boxes = useOptionBoxStyles()
  const styles = useReminderStyles()
  const uri = useSelector(getSelectedLocationUri)

  function edit() {
    const { id, name, ...details } = place
    // The form saves whatever it was given: a missing flat would be wiped.
    navigate('SavedLocationForm', {
      ...details,
      // The payment goes on once the address is complete.
      replaceTo: 'Payment',
      savedLocationId: id,
      uri,
      locationName: name,
    })
    if (uri) dispatch(selectedLocationUri(uri))
    dispatch(editSavedLocationIconClicked())
  }

  return (
    <Card style={[boxes.box, { borderWidth: 1, borderColor: orange }]}>
      <Touchable onPress={edit} style={boxes.row}>
        <View style={boxes.sign}>
          <EditPenCircleIcon color={maroon} width={28} height={28} />
        </View>
        <Text style={styles.words}>{t('checkoutScreen.addSavedLocationDetailes')}</Text>
        <RTLComponent>
          <CaretIcon bgColor={deepRed} />
        </RTLComponent>
      </Touchable>
    </Card>
  )
}

const useReminderStyles = createPaletteStyles(palette => ({
  words: { ...text.row, flex: 1, color: palette.maroon },
}))
