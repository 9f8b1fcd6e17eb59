import { useEffect } from 'react'
import { changeRTLSetting, isRTLChange } from '../../i18n/direction'
import { dialogs } from '../../platform/dialogs'
import { restartApp } from '../../platform/restart'
import type { Locale } from '../../types/countries'

/** Lets the customer see the new language before the app starts anew in its direction. */
const RESTART_AFTER = 1500

/** What is being told is read first: after a restart nobody says it again. Returns the way to call it off. */
function afterDialogs(step: () => unknown) {
  const look = () => {
    if (dialogs.getCurrent()) return
    stop()
    step()
  }
  const stop = dialogs.subscribe(look)
  look()
  return stop
}

export function useSetLocaleChange(locale: Locale) {
  useEffect(() => {
    // Also when nothing changes: a language that was taken back at once has left its direction for the next start.
    const isKept = changeRTLSetting(locale === 'ar')
    // Where the direction can't be kept, a restart would come back as it was, for ever.
    if (!isKept || !isRTLChange(locale)) return
    let stopWaiting: (() => void) | undefined
    const timer = setTimeout(() => {
      stopWaiting = afterDialogs(restartApp)
    }, RESTART_AFTER)
    return () => {
      clearTimeout(timer)
      stopWaiting?.()
    }
  }, [locale])
}
