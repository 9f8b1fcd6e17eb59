import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useDispatch } from 'react-redux'
import { withMobileService } from '../../../components/maps/withMobileService'
import { Touchable, touchArea } from '../../../components/Touchable'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { ExpandIcon } from '../../../icons/arrows'
import { closeDriverTrackingMap, expandDriverTrackingMap } from '../../../state/analytics'
import { hasMoved, SMALL_MAP_HEIGHT, type DriverMapProps } from './driverMapView'
import { GoogleDriverMap } from './GoogleDriverMap'
import { HuaweiDriverMap } from './HuaweiDriverMap'

const Map = withMobileService(GoogleDriverMap, HuaweiDriverMap)

/** Where the driver is and where the order goes: a small picture, or a large map that can be moved. */
export function DriverMap({ onPress, ...map }: DriverMapProps & { onPress?: () => void }) {
  const { t } = useTranslateText()
  const styles = useDriverMapStyles()
  useReports(map)
  return (
    <View style={map.isExpanded ? styles.large : styles.small}>
      <Map {...map} />
      {onPress && (
        <Touchable accessibilityLabel={t('labels.map')} onPress={onPress} pressedLook="same" style={styles.area}>
          <View style={styles.button}>
            <ExpandIcon />
          </View>
        </Touchable>
      )}
    </View>
  )
}

function useReports({ driverStatus, isExpanded, orderId }: DriverMapProps) {
  const dispatch = useDispatch()
  const before = useRef({ isExpanded: false, driverStatus })
  useEffect(() => {
    if (!orderId) return
    const hasChanged = before.current.isExpanded !== isExpanded
    const isNews = hasChanged || (isExpanded && hasMoved(before.current.driverStatus, driverStatus))
    before.current = { isExpanded, driverStatus }
    if (isNews) dispatch(isExpanded ? expandDriverTrackingMap(orderId) : closeDriverTrackingMap(orderId))
  }, [dispatch, driverStatus, isExpanded, orderId])
}

const useDriverMapStyles = createPaletteStyles(palette => ({
  large: { flex: 1 },
  small: { height: SMALL_MAP_HEIGHT, overflow: 'hidden', borderRadius: 6 },
  // The whole small map can be pressed.
  area: { ...StyleSheet.absoluteFill, alignItems: 'flex-end', justifyContent: 'center', paddingEnd: 12 },
  button: {
    ...touchArea,
    borderRadius: 22,
    backgroundColor: palette.white,
    boxShadow: `0 1px 4px ${palette.black50}`,
  },
}))
