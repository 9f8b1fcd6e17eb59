import { useEffect } from 'react'
import { changeRTLSetting, isRTLChange } from '../../i18n/direction'
import { dialogs } from '../../platform/dialogs'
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
    // What is being told is read first, and the answer needs time to take effect: after a restart nobody asks again.
    let timer: ReturnType<typeof setTimeout> | undefined
    const wait = () => {
      clearTimeout(timer)
      if (!dialogs.getCurrent()) timer = setTimeout(() => void restartApp(), RESTART_AFTER)
    }
    const stop = dialogs.subscribe(wait)
    wait()
    return () => {
      clearTimeout(timer)
      stop()
    }
  }, [locale])
}
