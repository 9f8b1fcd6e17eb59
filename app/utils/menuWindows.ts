import { translate } from '../i18n/translate'
import type { OneTimeWindow, WeeklyWindow } from '../types/catalogue'
import type { Locale } from '../types/languages'
import { DAY_OF_WEEK, getBusinessDate } from './businessTime'
import { dayjs, formatTimestamp } from './dayjs'
import { DAY, SECOND } from './durations'
import { reuseForAMinute } from './reuseForAMinute'

/** When a clock such as "05:00+03:00" shows its time on that date, in milliseconds. */
const readClock = (clock: string, date: string) => dayjs(`${date} ${clock}`, 'YYYY-MM-DD HH:mZ').valueOf()

export function uncachedIsAvailableNow(windows: WeeklyWindow[]) {
  const now = Math.floor(Date.now() / SECOND) * SECOND
  // Yesterday's window may run past midnight; tomorrow's begins today where its clock is ahead of Riyadh's.
  return [-1, 0, 1].some(days => {
    const day = getBusinessDate(days)
    const date = day.format('YYYY-MM-DD')
    return windows.some(window => {
      if (!window[DAY_OF_WEEK[day.day()]]) return false
      const start = readClock(window.startsAt, date)
      const end = readClock(window.endsAt, date)
      return start <= now && now <= (end < start ? end + DAY : end)
    })
  })
}

/** Whether a product with these windows is on sale. */
export const isAvailableNow = reuseForAMinute(uncachedIsAvailableNow)

/** Today's times of a window, in milliseconds. */
export function uncachedParseScheduleDates(window: WeeklyWindow) {
  const today = getBusinessDate().format('YYYY-MM-DD')
  const startsAt = readClock(window.startsAt, today)
  const endsAt = readClock(window.endsAt, today)
  return { ...window, startsAt, endsAt: startsAt >= endsAt ? endsAt + DAY : endsAt }
}

export const parseScheduleDates = reuseForAMinute(uncachedParseScheduleDates)

/** In spite of its name: whether the time still lies AHEAD. */
export const isPastTime = (time: number) => Date.now() < time

/** "10pm", "10:30pm". */
const getShortTime = (time: number) => formatTimestamp(time, dayjs(time).minute() > 0 ? 'h:mma' : 'ha')

/** A window as text. `isFurther` marks every window of a day after its first. */
export function timeRangeLabel(startTime: number, endTime: number, isFurther: boolean, locale: Locale) {
  const range = translate('homeScreen.menuAvailability.timeRange', {
    locale,
    startTime: getShortTime(startTime),
    endTime: getShortTime(endTime),
  })
  return isFurther ? `+ ${range}` : range
}

/** Nothing for a product that isn't sold for one time only. */
export function isComboAvailableNow(window: Partial<OneTimeWindow> | null | undefined) {
  if (!window) return undefined
  const now = dayjs()
  return !dayjs(window.publishAt ?? now).isAfter(now) && !dayjs(window.expiresAt ?? now).isBefore(now)
}
