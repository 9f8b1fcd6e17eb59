import Constants from 'expo-constants'
import type { Device } from './device.types'
import { settings } from './settings'

const app = Constants.expoConfig
const version = app?.version ?? ''
const build: unknown = app?.extra?.['build']

export const device: Device = {
  platform: 'web',
  version,
  readableVersion: [version, build].filter(Boolean).join('.'),
  bundleId: settings.ANDROID_APP_ID ?? '',
  model: 'Browser',
  systemVersion: '',
  apiLevel: 0,
  hasHms: false,
  hasGms: false,
}
