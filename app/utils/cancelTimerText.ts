import { getLocalisedNumber } from '../i18n/numbers'
import type { Translator } from '../i18n/translate'
import type { Locale } from '../types/languages'

/** How long an order can still be cancelled: "5 mins left", and in the last minute "42 seconds left". */
export function getCancelTimerText(seconds: number, t: Translator, locale: Locale) {
  if (seconds < 0) return t('orderScreen.expired')
  if (seconds > 60) return t('orderScreen.timeLeft', { time: getLocalisedNumber(Math.ceil(seconds / 60), locale) })
  return t('orderScreen.timeLeftInSeconds', { time: getLocalisedNumber(seconds, locale) })
}
