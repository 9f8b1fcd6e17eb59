import { translate } from '../i18n/translate'
import type { Branch } from '../types/branches'
import { RIYADH_OFFSET, getBusinessDate } from './businessTime'
import { dayjs, formatTimestamp } from './dayjs'
import { MINUTE } from './durations'

// Branches open and close at minutes after midnight in Riyadh.

/** By the phone's clock; empty where the branch doesn't say. */
export const formatTime = (minutes: number | null | undefined) =>
  typeof minutes === 'number' && minutes >= 0
    ? formatTimestamp(getBusinessDate().valueOf() - RIYADH_OFFSET + minutes * MINUTE, 'h:mm a')
    : ''

/** By the clock on the branch's wall. */
export const get12HoursTimeFormat = (minutes: number | null | undefined) =>
  typeof minutes === 'number' ? formatTimestamp(dayjs.utc(minutes * MINUTE), 'h:mm a') : ''

export const getOpeningTime = (opensAt: string, closesAt: string) =>
  `${translate('locationScreen.openingTimes')}: ${opensAt} - ${closesAt}`

/** Those of the branch where an order waits; empty where it doesn't say. */
export function getBranchHours(branch: Branch | null | undefined) {
  const { opensAt, closesAt } = branch?.openingHours?.[0] ?? {}
  return opensAt && closesAt ? getOpeningTime(formatTime(opensAt), formatTime(closesAt)) : ''
}
