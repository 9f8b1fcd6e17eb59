import { listWords } from '../i18n/lists'
import { translate } from '../i18n/translate'
import type { WeeklyWindow } from '../types/catalogue'
import type { Locale } from '../types/languages'
import { DAY_OF_WEEK } from './businessTime'
import { parseScheduleDates, timeRangeLabel } from './menuWindows'
import { reuseForAMinute } from './reuseForAMinute'

/** A line for each weekday on which the product is sold: "Thurs: 10am - 2pm, + 6pm - 11pm". */
function describeWeek(schedule: WeeklyWindow[], locale: Locale) {
  const lines = DAY_OF_WEEK.flatMap(day => {
    const windows = schedule.filter(window => window[day]).map(window => parseScheduleDates(window))
    if (windows.length === 0) return []
    const ranges = windows.map(({ startsAt, endsAt }, index) => timeRangeLabel(startsAt, endsAt, index > 0, locale))
    return `${translate(`homeScreen.menuAvailability.${day}`, { locale })}: ${listWords(...ranges)}`
  })
  // The empty one in front lets the joined text begin on a line of its own.
  return lines.length > 0 ? ['', ...lines] : []
}

export const getProductAvailability = reuseForAMinute(describeWeek)
