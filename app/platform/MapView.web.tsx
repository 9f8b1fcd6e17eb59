import { StyleSheet, View } from 'react-native'
import { loadLater } from './loadLater'
import type { MapViewProps } from './MapView.types'

export { DrawnMarker as MapMarker } from './DrawnMarker'

const DrawnMap = loadLater(() => import('./DrawnMap').then(module => module.DrawnMap))

export const MapView = ({ style, ...map }: MapViewProps) => (
  <View style={[styles.map, style]}>
    <DrawnMap {...map} />
  </View>
)

const styles = StyleSheet.create({ map: { flex: 1, overflow: 'hidden', backgroundColor: '#eeeae2' } })
