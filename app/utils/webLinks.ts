import { settings } from '../platform/settings'
import type { MobileServiceType } from '../types/mobileServices'

export const POLICY_URL = `${settings.CHAIN_WEB_ADDRESS}/privacy_policy`

/** An invitation to a group order is this, the cart's code, "/" and the host's name. */
export const DEEP_LINK_HOST = settings.CARTS_WEB_ADDRESS

export const IOS_APP_URL = `itms-apps://apps.apple.com/app/id${settings.IOS_APP_ID}`
export const ANDROID_APP_URL = `market://details?id=${settings.ANDROID_APP_ID}`

/** Directions to a point. Huawei's phones have a map app of their own. */
export const getMapUrl = (latitude: number, longitude: number, mobileServiceType?: MobileServiceType) =>
  mobileServiceType === 'HMS'
    ? `mapapp://navigation?daddr=${latitude},${longitude}`
    : `${settings.MAPS_WEB_ADDRESS}/maps/dir/?api=1&travelmode=driving&dir_action=navigate&destination=${latitude}%2C${longitude}`
