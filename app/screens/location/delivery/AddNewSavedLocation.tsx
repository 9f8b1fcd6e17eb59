import { useDispatch } from 'react-redux'
import { Touchable } from '../../../components/Touchable'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { AddNewLocationIcon } from '../../../icons/places'
import { newSavedLocationButtonClicked } from '../../../state/analytics'
import { setShowSavedLocationsFlow } from '../../../state/location'
import { screenHeight } from '../../../utils/layoutSizes'

const BOTTOM = screenHeight < 800 ? 260 : screenHeight * 0.3

/** Leads from the saved places to the pin that makes a new one. `covered`: so high stand their cards. */
export function AddNewSavedLocation({ covered }: { covered: number }) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const styles = useAddStyles()
  const placeNew = () => {
    dispatch(newSavedLocationButtonClicked())
    dispatch(setShowSavedLocationsFlow(false))
  }
  return (
    <Touchable
      accessibilityLabel={t('savedLocation.newButton')}
      onPress={placeNew}
      style={[styles.button, { bottom: Math.max(BOTTOM, covered + 16) }]}
    >
      <AddNewLocationIcon label={t('savedLocation.newButton')} />
    </Touchable>
  )
}

const useAddStyles = createPaletteStyles(palette => ({
  button: { position: 'absolute', end: 15, borderRadius: 45, boxShadow: `0 4px 6px ${palette.shadowBlack}` },
}))
