import type { Position } from '../types/location'
import { huawei } from './huawei'
import type { PositionWatch } from './position.types'

/** Huawei's fused position, for phones without Google's services. */
export const huaweiPosition = {
  isAvailable: async () => (await huawei?.isPositionAvailable().catch(() => false)) ?? false,
  /** Returns the way to stop. */
  watch(watch: PositionWatch, onPosition: (position: Position) => void) {
    const subscription = huawei?.addListener('position', onPosition)
    huawei?.startPositions(watch).catch(() => undefined)
    return () => {
      subscription?.remove()
      huawei?.stopPositions().catch(() => undefined)
    }
  },
}
