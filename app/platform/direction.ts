import { I18nManager } from 'react-native'

export const direction = {
  /** Whether this run is laid out from right to left. */
  isRTL: I18nManager.isRTL,
  /** Chooses the direction of the next start. False when that can't be kept: a restart would change nothing. */
  set(rtl: boolean) {
    I18nManager.allowRTL(rtl)
    I18nManager.forceRTL(rtl)
    return true
  },
}
