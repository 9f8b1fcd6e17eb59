import { dayjs } from './dayjs'
import { HOUR } from './durations'

/** How far Riyadh's clocks are ahead of UTC, in milliseconds. They know no summer time. */
export const RIYADH_OFFSET = 3 * HOUR

/** By the number of the weekday. */
export const DAY_OF_WEEK = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'] as const

/**
 * The midnight of today's date in Riyadh, or of the date so many days later, as if Riyadh's clocks showed UTC: a value
 * in the phone's own zone would stumble over its summer time.
 */
export const getBusinessDate = (days = 0) =>
  dayjs
    .utc(Date.now() + RIYADH_OFFSET)
    .startOf('day')
    .add(days, 'day')

export const currentDayOfWeek = () => DAY_OF_WEEK[getBusinessDate().day()]
