import { lazy, Suspense } from 'react'
import { StyleSheet, View } from 'react-native'
import type { MapViewProps } from './MapView.types'

export { DrawnMarker as MapMarker } from './DrawnMarker'

const DrawnMap = lazy(() => import('./DrawnMap').then(module => ({ default: module.DrawnMap })))

export const MapView = ({ style, ...map }: MapViewProps) => (
  <View style={[styles.map, style]}>
    <Suspense fallback={null}>
      <DrawnMap {...map} />
    </Suspense>
  </View>
)

const styles = StyleSheet.create({ map: { flex: 1, overflow: 'hidden', backgroundColor: '#eeeae2' } })
