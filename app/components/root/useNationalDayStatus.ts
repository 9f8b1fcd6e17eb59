import { useEffect, useState } from 'react'
import { useSelector } from 'react-redux'
import { isNationalDayCampaignEnabled } from '../../selectors/configuration'
import { isNationalDay } from '../../utils/nationalDay'

const RECHECK = 600_000

/** Whether the app wears the colours of the national day. Only a campaign that is switched on looks at the date again. */
export function useNationalDayStatus() {
  const campaign = useSelector(isNationalDayCampaignEnabled)
  const [isToday, setIsToday] = useState(false)

  useEffect(() => {
    const check = () => setIsToday(isNationalDay(campaign))
    check()
    if (campaign !== true) return
    const timer = setInterval(check, RECHECK)
    return () => clearInterval(timer)
  }, [campaign])

  return isToday
}
