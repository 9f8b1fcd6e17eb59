/*
 * Lays the controls over either map and keeps no state of its own: the map holds its kind, passes
 * it in as isFromAbove and is told of a change through onChangeKind. PickupAccess is mounted for
 * all orders and decides itself whether to draw. The button for the position and the choice of the
 * map's kind appear only when the order goes to an address and the saved places aren't shown.
 */
import { useContext } from 'react'
import { View } from 'react-native'
import { useTranslateText } from '../../../contexts/locale'
import { LocationContext } from '../../../contexts/location'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { LocationGps, MapIcon, SatelliteIcon } from '../../../icons/mapControls'
import { goesToAddress } from '../../../utils/orderChannels'
import type { LocationMapProps } from './LocationMap.types'
import { PickupAccess } from './PickupAccess'

type Props = LocationMapProps & { isFromAbove: boolean; onChangeKind: (isFromAbove: boolean) => void }

/** What lies over the map, Google's or Huawei's. */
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
      {goesToAddress(orderingFlow) && !userShouldSeeSavedLocations && (
        <>
          <LocationGps onPress={onLocate} />
          <MapLayout isFromAbove={isFromAbove} onChange={onChangeKind} />
        </>
      )}
    </>
  )
}

/**
 * Each button names the kind it stands for instead of switching to the other one, so pressing the
 * active button changes nothing.
 */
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

/**
 * "end" follows the direction of writing: the column stands at the right in English and at the
 * left in Arabic.
 */
const useOverlayStyles = createPaletteStyles(palette => ({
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
