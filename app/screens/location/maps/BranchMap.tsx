/*
 * Shows one branch on a map with its card over the foot, in one form for Google's map and another
 * for Huawei's, joined by withMobileService. Both take the same middle and the same styles. A
 * branch without usable coordinates gets the default middle and no marker, but keeps its card.
 * Huawei's map also waits for its kit, while the card is there from the start.
 */
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { SelectedLocationMarker } from '../../../components/maps/LocationMarkers'
import { useHuaweiMapKit } from '../../../components/maps/useHuaweiMapKit'
import { withMobileService } from '../../../components/maps/withMobileService'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { HuaweiMap } from '../../../platform/HuaweiMap'
import { MapView } from '../../../platform/MapView'
import type { BranchSummary } from '../../../types/branches'
import { DEFAULT_LOCATION, toCoordinates } from '../../../utils/location'
import { calculateZoomFromDelta, DEFAULT_DELTAS } from '../../../utils/mapView'
import { useHuaweiMarkers } from './HuaweiMarkers'

type Props = {
  selectedBranch: BranchSummary
  /** The branch's card. */
  children: ReactNode
}

const CARD_HEIGHT = 210
const CARD_BOTTOM = 50

/**
 * Number.isFinite converts nothing: undefined, null, NaN and even a number held as text count as
 * no point.
 */
const isPoint = ({ latitude, longitude }: BranchSummary) => Number.isFinite(latitude) && Number.isFinite(longitude)
const getCentre = (branch: BranchSummary) => (isPoint(branch) ? toCoordinates(branch) : DEFAULT_LOCATION)

function GMSBranchMap({ selectedBranch, children }: Props) {
  const styles = useBranchMapStyles()
  return (
    <View style={styles.screen}>
      <MapView initialRegion={{ ...getCentre(selectedBranch), ...DEFAULT_DELTAS }} style={styles.map}>
        {isPoint(selectedBranch) && (
          <SelectedLocationMarker location={{ ...selectedBranch, isAvailable: selectedBranch.isOpen }} />
        )}
      </MapView>
      <View style={styles.card}>{children}</View>
    </View>
  )
}

function HMSBranchMap({ selectedBranch, children }: Props) {
  const styles = useBranchMapStyles()
  const isReady = useHuaweiMapKit()
  const place = { ...selectedBranch, isAvailable: selectedBranch.isOpen }
  // The hook must run on every render, so a branch without a point gives it an empty list instead
  // of skipping it. No index and no onPress are passed: the marker can't be pressed.
  const { captures, markers } = useHuaweiMarkers(isPoint(selectedBranch) ? [{ place, isMarked: true }] : [])
  const zoom = calculateZoomFromDelta(DEFAULT_DELTAS.latitudeDelta)
  return (
    <View style={styles.screen}>
      {isReady && (
        <HuaweiMap
          camera={{ target: getCentre(selectedBranch), zoom }}
          animationDuration={500}
          gesturesEnabled
          style={styles.map}
        >
          {markers}
        </HuaweiMap>
      )}
      {captures}
      <View style={styles.card}>{children}</View>
    </View>
  )
}

/** One branch alone, for customers whose position isn't known. */
export const BranchMap = withMobileService(GMSBranchMap, HMSBranchMap)

/**
 * In a screen 800 high the card takes the lowest 260 (50 + 210). The map begins at -260 and is
 * 1060 high, so its middle lies at 270, halfway down the 540 that stay in sight.
 */
const useBranchMapStyles = createPaletteStyles(palette => ({
  screen: { flex: 1, overflow: 'hidden' },
  // It reaches beyond the upper edge as far as the card covers it below: the branch stands in the middle of what is seen.
  map: { position: 'absolute', top: -CARD_HEIGHT - CARD_BOTTOM, bottom: 0, start: 0, end: 0 },
  // Higher with large letters, or its button would be cut off.
  card: {
    position: 'absolute',
    bottom: CARD_BOTTOM,
    start: 0,
    end: 0,
    minHeight: CARD_HEIGHT,
    borderRadius: 10,
    boxShadow: `0 4px 12px ${palette.brown}`,
  },
}))
