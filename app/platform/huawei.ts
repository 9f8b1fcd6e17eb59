import { requireOptionalNativeModule, type NativeModule } from 'expo'
import type { Position } from '../types/location'
import type { PushMessage } from '../types/notifications'

type Events = {
  /** A message that arrives while the app is open, or a notification that the customer opens. */
  message: (message: PushMessage) => void
  position: (position: Position) => void
}

// A class, since an interface would lack addListener.
declare class HuaweiServices extends NativeModule<Events> {
  /** Which makers' services the phone has. */
  services(): { google: boolean; huawei: boolean }
  pushToken(): Promise<string>
  forgetPushToken(): Promise<void>
  isPositionAvailable(): Promise<boolean>
  /** Between start and stop each new fix comes as a "position" event. */
  startPositions(options: { highAccuracy: boolean; interval: number; distance: number }): Promise<void>
  stopPositions(): Promise<void>
}

/** Null in a build or on a phone without Huawei's services. */
export const huawei = requireOptionalNativeModule<HuaweiServices>('HuaweiServices')
