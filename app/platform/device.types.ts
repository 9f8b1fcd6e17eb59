export type Device = {
  platform: 'android' | 'ios' | 'web'
  /** "2.14.0". */
  version: string
  /** Version and build number, "2.14.0.512". */
  readableVersion: string
  bundleId: string
  model: string
  /** "17.4" on iOS, "14" on Android. */
  systemVersion: string
  /** Android's API level; 0 elsewhere. */
  apiLevel: number
  /** Whether the phone has the services of Huawei and of Google. One with both counts as Google's. */
  hasHms: boolean
  hasGms: boolean
}
