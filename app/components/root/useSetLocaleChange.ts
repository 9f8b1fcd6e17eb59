import { useEffect } from 'react'
import { changeRTLSetting, isRTLChange } from '../../i18n/direction'
import { restartApp } from '../../platform/restart'
import type { Locale } from '../../types/countries'

/** Lets the customer see the new language before the app starts anew in its direction. */
const RESTART_AFTER = 1500

export function useSetLocaleChange(locale: Locale) {
  useEffect(() => {
    // Also when nothing changes: a language that was taken back at once has left its direction for the next start.
    const isKept = changeRTLSetting(locale === 'ar')
    // Where the direction can't be kept, a restart would come back as it was, for ever.
    if (!isKept || !isRTLChange(locale)) return
    const timer = setTimeout(() => void restartApp(), RESTART_AFTER)
    return () => clearTimeout(timer)
  }, [locale])
}
