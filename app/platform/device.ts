import * as Application from 'expo-application'
import * as ExpoDevice from 'expo-device'
import { Platform } from 'react-native'
import type { Device } from './device.types'
import { huawei } from './huawei'

/** A build without Huawei's module was made for phones with Google's services. */
function getServices() {
  if (Platform.OS !== 'android') return { google: false, huawei: false }
  try {
    return huawei ? huawei.services() : { google: true, huawei: false }
  } catch {
    return { google: false, huawei: false }
  }
}

const version = Application.nativeApplicationVersion ?? ''
const build = Application.nativeBuildVersion ?? ''
const services = getServices()

/** What the phone says of itself; a text that it doesn't report is empty. */
export const device: Device = {
  platform: Platform.OS === 'ios' ? 'ios' : 'android',
  version,
  readableVersion: [version, build].filter(Boolean).join('.'),
  bundleId: Application.applicationId ?? '',
  model: ExpoDevice.modelName ?? '',
  systemVersion: ExpoDevice.osVersion ?? '',
  apiLevel: Platform.OS === 'android' ? Platform.Version : 0,
  hasHms: services.huawei,
  hasGms: services.google,
}
