import { dayjs } from './dayjs'

// The first and the last day of the campaign, day first.
export const NATIONAL_DAY_CAMPAIGN_START_DATE = '17/09'
export const NATIONAL_DAY_CAMPAIGN_END_DATE = '25/09'

const readDay = (text: string) => dayjs(text, 'DD/MM')

/** Whether the app wears the flag's colours today. Without the server's switch the calendar alone decides. */
export function isNationalDay(isCampaignOn: boolean | null = true) {
  if (!isCampaignOn) return false
  const today = dayjs()
  return (
    !today.isBefore(readDay(NATIONAL_DAY_CAMPAIGN_START_DATE), 'day') &&
    !today.isAfter(readDay(NATIONAL_DAY_CAMPAIGN_END_DATE), 'day')
  )
}
