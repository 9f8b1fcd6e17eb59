import { device } from '../platform/device'
import type { Device } from '../platform/device.types'
import { settings } from '../platform/settings'
import { ANDROID_APP_URL, IOS_APP_URL } from './webLinks'

/** For what a phone doesn't report. */
export const USER_AGENT_DEFAULTS = { UNKNOWN: 'Unknown', VERSION: '0.0' } as const

const { UNKNOWN, VERSION } = USER_AGENT_DEFAULTS

export const getDeviceInfo = (phone: Device = device) => ({
  appVersion: phone.readableVersion || VERSION,
  bundleId: phone.bundleId || UNKNOWN,
  deviceModel: phone.model || UNKNOWN,
  platform: phone.platform,
  /** On Android the API level. */
  platformVersion: String(phone.apiLevel || phone.systemVersion || VERSION),
  hasHms: phone.hasHms,
  hasGms: phone.hasGms,
})

/** How the app introduces itself to the ordering server with every request. */
export function getUserAgent(phone?: Device) {
  const { platform, appVersion, bundleId, deviceModel, platformVersion, hasHms, hasGms } = getDeviceInfo(phone)
  const services = hasHms && !hasGms ? '; HMS' : ''
  return `${platform}/${appVersion} (${bundleId}; ${deviceModel}; ${platformVersion}${services})`
}

/** The app's page in the phone's store. */
export const getAppUrl = () => (device.platform === 'ios' ? IOS_APP_URL : ANDROID_APP_URL)

export const getIsDevelopmentEnvironment = () => ['development', 'staging'].includes(settings.ENV_NAME)
