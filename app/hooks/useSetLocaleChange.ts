import { useEffect } from 'react'
import { changeRTLSetting, isRTLChange } from '../i18n/direction'
import { restartApp } from '../platform/restart'
import type { Locale } from '../types/countries'

/** Lets the customer see the new language before the app starts anew in its direction. */
const RESTART_AFTER = 1500

export function useSetLocaleChange(locale: Locale) {
  useEffect(() => {
    // Where the direction can't be kept, a restart would come back as it was, for ever.
    if (!isRTLChange(locale) || !changeRTLSetting(locale === 'ar')) return
    const timer = setTimeout(() => void restartApp(), RESTART_AFTER)
    return () => clearTimeout(timer)
  }, [locale])
}
