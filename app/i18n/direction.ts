import { Platform, type ViewStyle } from 'react-native'
import { direction } from '../platform/direction'
import { getCurrentLocale } from './locale'

/** Whether a language runs from right to left, whatever the layout does: "ar-SA", "he". */
export const isRTLLanguage = (locale: string) => /^(ar|ckb|dv|fa|he|ps|sd|ug|ur|yi)/.test(locale)

/** Also true for English while the layout is still that of Arabic, until the app has restarted. */
export const isRTL = (locale?: string) => isRTLLanguage(locale || getCurrentLocale()) || direction.isRTL

/** Whether the app must restart to be laid out for this language. */
export const isRTLChange = (locale: string, current = direction.isRTL) => isRTLLanguage(locale) !== current

/** Takes effect at the next start. False when the choice can't be kept: a restart would change nothing. */
export const changeRTLSetting = (rtl: boolean) => direction.set(rtl)

/** Keeps the direction of this language for the next start, and tells whether the app must begin anew for it. */
export function keepDirectionOf(locale: string) {
  // Also when nothing changes: a language that was taken back at once has left its direction for the next start.
  const isKept = changeRTLSetting(isRTLLanguage(locale))
  // Where the direction can't be kept, a restart would come back as it was, for ever.
  return isKept && isRTLChange(locale)
}

/** Number plates and codes within an Arabic sentence: their groups would change places. */
export const keepLeftToRight = (text: string) => `\u2066${text}\u2069`

/** A sentence that may be in another language than the page's: its full stop would stand at the wrong end. */
export const keepOwnDirection = (text: string) => `\u2068${text}\u2069`

/**
 * For a line that is read from the left in every language, together with the style below: phones go by that, a browser by
 * the attribute, which the types of phones lack.
 */
export const leftToRight = { dir: 'ltr' }

/** A browser would only complain about it. */
export const leftToRightStyle: ViewStyle = Platform.select({ web: {}, default: { direction: 'ltr' } })
