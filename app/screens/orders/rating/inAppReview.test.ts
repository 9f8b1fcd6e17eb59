import { storage } from '../../../platform/storage'
import { DAY, HOUR } from '../../../utils/durations'
import { shouldPromptAsync } from './inAppReview'

test.each([
  ['never asked', undefined, true],
  ['unreadable', 'soon', true],
  ['30 days and 23 hours ago', 30 * DAY + 23 * HOUR, false],
  ['31 days ago', 31 * DAY + 1000, true],
  ['later than now', -DAY, false],
])('the store is asked again: %s', async (_, ago, isDue) => {
  const stored = typeof ago === 'number' ? new Date(Date.now() - ago).toUTCString() : ago
  await (stored ? storage.setItem('LAST_PROMPT_AT', stored) : storage.removeItem('LAST_PROMPT_AT'))
  expect(await shouldPromptAsync()).toBe(isDue)
})
