import { requireNativeView, requireOptionalNativeModule } from 'expo'
import type { NativeSyntheticEvent } from 'react-native'
import type { HuaweiCamera, HuaweiMapProps, HuaweiMarkerProps } from './HuaweiMap.types'
import { settings } from './settings'

type KitModule = { initialize: (key: string, region: string) => Promise<void> }

type MoveEvent = NativeSyntheticEvent<{ target: HuaweiCamera['target']; zoom?: number }>

type NativeMapProps = Omit<HuaweiMapProps, 'onCameraMove' | 'onCameraIdle'> & {
  buildingsEnabled: boolean
  trafficEnabled: boolean
  onCameraMove?: (event: MoveEvent) => void
  onCameraIdle?: (event: MoveEvent) => void
}

const kit = requireOptionalNativeModule<KitModule>('HuaweiMap')
const NativeMap = kit && requireNativeView<NativeMapProps>('HuaweiMap', 'Map')
const NativeMarker = kit && requireNativeView<HuaweiMarkerProps>('HuaweiMap', 'Marker')

/** Must have succeeded before a map is drawn; fails in a build without Huawei's map. */
export async function initializeHuaweiMap() {
  if (!kit) throw new Error("This build has no map of Huawei's")
  await kit.initialize(settings.HUAWEI_API_KEY, 'SG')
}

/** Huawei's own map, for phones without Google's services. Draws nothing where it is absent. */
export const HuaweiMap = ({ onCameraMove, onCameraIdle, ...map }: HuaweiMapProps) =>
  NativeMap && (
    <NativeMap
      buildingsEnabled
      trafficEnabled
      {...map}
      // Many in a second: only where somebody listens.
      onCameraMove={onCameraMove && (({ nativeEvent }) => onCameraMove(nativeEvent))}
      onCameraIdle={({ nativeEvent }) => onCameraIdle?.(nativeEvent)}
    />
  )

export const HuaweiMarker = (marker: HuaweiMarkerProps) => NativeMarker && <NativeMarker {...marker} />
