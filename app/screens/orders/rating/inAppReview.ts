import { analytics } from '../../../platform/analytics'
import { requestStoreReview } from '../../../platform/review'
import { storage } from '../../../platform/storage'
import { FIREBASE_APP_RATING_POPUP_FAIL, FIREBASE_APP_RATING_POPUP_SUCCESS } from '../../../state/analytics'
import { getDeviceInfo } from '../../../utils/deviceInfo'
import { DAY } from '../../../utils/durations'

const LAST_PROMPT_AT = 'LAST_PROMPT_AT'
const PROMPT_INTERVAL_DAYS = 30

/** A customer who was asked lately is left in peace. */
export async function shouldPromptAsync() {
  const last = Date.parse((await storage.getItem(LAST_PROMPT_AT)) ?? '')
  return Number.isNaN(last) || Math.trunc((Date.now() - last) / DAY) > PROMPT_INTERVAL_DAYS
}

export async function showInAppReview() {
  const deviceInfo = getDeviceInfo()
  try {
    const isOffered = await requestStoreReview()
    await storage.setItem(LAST_PROMPT_AT, new Date().toUTCString())
    if (isOffered) analytics.logEvent(FIREBASE_APP_RATING_POPUP_SUCCESS, { deviceInfo })
    else analytics.logEvent(FIREBASE_APP_RATING_POPUP_FAIL, { deviceInfo, error: 'BLOCKED_BY_STORE' })
  } catch (error) {
    analytics.logEvent(FIREBASE_APP_RATING_POPUP_FAIL, { deviceInfo, error: JSON.stringify(error) })
  }
}
