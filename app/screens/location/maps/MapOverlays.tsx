import { useContext } from 'react'
import { View } from 'react-native'
import { useDispatch } from 'react-redux'
import { Touchable } from '../../../components/Touchable'
import { useTranslateText } from '../../../contexts/locale'
import { LocationContext } from '../../../contexts/location'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { LocationGps, MapIcon, SatelliteIcon } from '../../../icons/mapControls'
import { AddNewLocationIcon } from '../../../icons/places'
import { newSavedLocationButtonClicked } from '../../../state/analytics'
import { setShowSavedLocationsFlow } from '../../../state/location'
import { screenHeight } from '../../../utils/layoutSizes'
import { goesToAddress } from '../../../utils/orderChannels'
import type { LocationMapProps } from './LocationMap.types'
import { PickupAccess } from './PickupAccess'

type Props = LocationMapProps & { isFromAbove: boolean; onChangeKind: (isFromAbove: boolean) => void }

/** What lies over the map, whoever draws it. */
export function MapOverlays({
  orderingFlow,
  requestGPSPermission,
  onManualSearch,
  onLocate,
  userShouldSeeSavedLocations,
  isFromAbove,
  onChangeKind,
}: Props) {
  const { gpsEnabled } = useContext(LocationContext)
  return (
    <>
      <PickupAccess
        isLocationAccessGranted={gpsEnabled}
        orderingFlow={orderingFlow}
        requestGPSPermission={requestGPSPermission}
        onManualSearch={onManualSearch}
      />
      {goesToAddress(orderingFlow) &&
        (userShouldSeeSavedLocations ? (
          <AddNewSavedLocation />
        ) : (
          <>
            <LocationGps onPress={onLocate} />
            <MapLayout isFromAbove={isFromAbove} onChange={onChangeKind} />
          </>
        ))}
    </>
  )
}

/** Leads from the saved places to the pin that makes a new one. */
function AddNewSavedLocation() {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const styles = useOverlayStyles()
  const placeNew = () => {
    dispatch(newSavedLocationButtonClicked())
    dispatch(setShowSavedLocationsFlow(false))
  }
  return (
    <Touchable accessibilityLabel={t('savedLocation.newButton')} onPress={placeNew} style={styles.newPlace}>
      <AddNewLocationIcon label={t('savedLocation.newButton')} />
    </Touchable>
  )
}

function MapLayout({ isFromAbove, onChange }: { isFromAbove: boolean; onChange: (isFromAbove: boolean) => void }) {
  const { t } = useTranslateText()
  const styles = useOverlayStyles()
  return (
    <View role="radiogroup" aria-label={t('labels.map')} style={styles.kinds}>
      <MapIcon isActive={!isFromAbove} onPress={() => onChange(false)} />
      <View style={styles.divider} />
      <SatelliteIcon isActive={isFromAbove} onPress={() => onChange(true)} />
    </View>
  )
}

const useOverlayStyles = createPaletteStyles(palette => ({
  newPlace: {
    position: 'absolute',
    end: 15,
    // Above the cards of the saved places.
    bottom: screenHeight < 800 ? 260 : screenHeight * 0.3,
    borderRadius: 45,
    boxShadow: `0 4px 6px ${palette.shadowBlack}`,
  },
  kinds: {
    position: 'absolute',
    end: 20,
    bottom: 100,
    alignItems: 'center',
    borderRadius: 100,
    backgroundColor: palette.white,
    boxShadow: `0 4px 6px ${palette.shadowBlack}`,
  },
  divider: { width: 24, height: 1, backgroundColor: palette.dullWhite },
}))
