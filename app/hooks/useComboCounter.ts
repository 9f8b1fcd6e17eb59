import { useEffect } from 'react'
import { useTranslateText } from '../contexts/locale'
import { getLocalisedNumber } from '../i18n/numbers'
import type { Translation } from '../i18n/translate'
import { onAppStateChange } from '../platform/appState'
import type { OneTimeWindow } from '../types/catalogue'
import { dayjs } from '../utils/dayjs'
import { HOUR, MINUTE, SECOND } from '../utils/durations'
import { useRedraw } from './useRedraw'

/** How long a combo is still on sale, in words that keep up with the clock. Empty before and after. */
export function useComboCounter(schedule: OneTimeWindow | null | undefined) {
  const translation = useTranslateText()
  const redraw = useRedraw()
  const expiresAt = schedule?.expiresAt

  useEffect(() => {
    if (!expiresAt) return
    let timer: ReturnType<typeof setTimeout> | undefined
    const waitForChange = () => {
      const interval = updateInterval(Date.parse(expiresAt) - Date.now())
      if (interval !== undefined) timer = setTimeout(keepUp, interval)
    }
    function keepUp() {
      clearTimeout(timer)
      redraw()
      waitForChange()
    }
    waitForChange()
    // The timers of an Android phone stand still while it sleeps.
    const stop = onAppStateChange(state => state === 'active' && keepUp())
    return () => {
      clearTimeout(timer)
      stop()
    }
  }, [expiresAt, redraw])

  return schedule ? calculateTimeLeft(schedule, translation) : ''
}

/** The words change the faster the nearer the end is. */
function updateInterval(rest: number) {
  const minutes = Math.trunc(rest / MINUTE)
  if (rest < SECOND) return undefined
  if (minutes > 120) return HOUR
  return minutes > 5 ? MINUTE : SECOND
}

function calculateTimeLeft({ publishAt, expiresAt }: OneTimeWindow, { t, locale }: Translation) {
  const now = Date.now()
  const rest = Date.parse(expiresAt) - now
  // Also without an end there is nothing to count.
  if (now < Date.parse(publishAt) || !(rest >= SECOND)) return ''
  if (rest >= MINUTE) return t('itemScreen.combo.timeLeft', { time: dayjs.duration(rest).locale(locale).humanize() })
  return t('itemScreen.combo.timeLeftSeconds', { time: getLocalisedNumber(Math.trunc(rest / SECOND), locale) })
}
