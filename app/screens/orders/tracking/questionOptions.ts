import { atom, useAtom } from 'jotai'
import { useEffect } from 'react'
import { useDispatch } from 'react-redux'
import { storage } from '../../../platform/storage'
import { trackRemindMeLaterPressed } from '../../../state/analytics'
import type { UserProfile } from '../../../types/session'
import { SECOND } from '../../../utils/durations'

const KEY = 'REMIND_ME_LATER_CLICKED_AT'

/** When the customer of this phone last answered or put it off; undefined until the phone's storage has been read. */
export const remindMeClickedAtAtom = atom<string | null | undefined>(undefined)

export const hasCrossedInterval = (time: string, seconds: number) =>
  Math.trunc((Date.now() - Date.parse(time)) / SECOND) >= seconds

async function readTime() {
  try {
    const stored: unknown = JSON.parse((await storage.getItem(KEY)) ?? 'null')
    return typeof stored === 'string' ? stored : null
  } catch {
    return null
  }
}

/** Whether the customer may be asked again, after so many seconds. */
export function useQuestionOptions(interval: number) {
  const dispatch = useDispatch()
  const [time, setTime] = useAtom(remindMeClickedAtAtom)
  const isRead = time !== undefined
  useEffect(() => {
    if (!isRead) void readTime().then(setTime)
  }, [isRead, setTime])

  const remindMeLater = () => {
    dispatch(trackRemindMeLaterPressed())
    const now = new Date().toISOString()
    setTime(now)
    void storage.setItem(KEY, JSON.stringify(now))
  }
  return { show: time === null || (isRead && hasCrossedInterval(time, interval)), remindMeLater }
}

/** What the app doesn't know of the customer yet; one at a time. */
export const getQuestionKey = (profile: Partial<UserProfile>) =>
  (['gender', 'birthdate', 'nationality'] as const).find(key => !profile[key])
