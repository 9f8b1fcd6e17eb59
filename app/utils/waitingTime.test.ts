/*
 * Checks the wait that a customer reads for a branch or a cart, the label for how busy a branch
 * is, and by how much an order missed the range. The tables sit on the limits where the answer
 * changes: the cap of 45 minutes, the Arabic plural and the steps at 15 and 30.
 */
import { setTextLocale } from '../i18n/translate'
import { colors } from '../theme/colors'
import type { CartEpt } from '../types/groupOrders'
import { getRestaurantStatus, getTranslatedWaitingTime, getWaitingTimeDifference } from './waitingTime'

// The text locale is shared state and would otherwise stay Arabic for the tests that follow.
afterEach(() => setTextLocale('en'))

it.each([
  [0, ' 0 minutes', undefined],
  [undefined, ' 0 minutes', undefined],
  [1, ' 1 - 2 minutes', 2],
  [5, ' 5 - 12 minutes', 12],
  [18, ' 18 - 43 minutes', 43],
  [19, ' 19 - 45 minutes', 45],
  [44, ' 44 - 45 minutes', 45],
  [45, ' 45 minutes', undefined],
  [60, ' 45 minutes', undefined],
])('tells the wait at a branch of %s minutes', (minutes, waitingTimeInMinutes, maxWaitingTime) => {
  // The end is the minutes times 2.4, rounded down and capped: 18 gives 43.2 and so 43, while 44
  // gives 105.6 and so 45. From 45 minutes on there is no range.
  const text = getTranslatedWaitingTime(minutes, 'en')
  expect(text).toEqual({ waitingTimeInTerm: 'Estimated pickup time:', waitingTimeInMinutes, maxWaitingTime })
})

it.each([
  [1, ' ١ - ٢ دقيقة'],
  [2, ' ٢ - ٤ دقائق'],
  [4, ' ٤ - ٩ دقائق'],
  [5, ' ٥ - ١٢ دقيقة'],
])('counts %s minutes in Arabic by the end of the range', (minutes, text) => {
  setTextLocale('ar')
  // The end of the range picks the word: 9 lies between 2 and 11 and takes the plural, 2 and 12
  // don't.
  expect(getTranslatedWaitingTime(minutes, 'ar').waitingTimeInMinutes).toBe(text)
})

it("counts the kitchen's estimate the same way", () => {
  setTextLocale('ar')
  const tell = (waitingTimeEnd: number) =>
    getTranslatedWaitingTime(5, 'ar', { orderType: 'normal', waitingTimeStart: 7, waitingTimeEnd }).waitingTimeInMinutes
  expect([tell(10), tell(17)]).toEqual([' ٧ - ١٠ دقائق', ' ٧ - ١٧ دقيقة'])
})

it.each<[CartEpt, string, number | undefined]>([
  [{ orderType: 'normal', waitingTimeStart: 12, waitingTimeEnd: 17 }, ' 12 - 17 minutes', 17],
  [{ orderType: 'super_bulk', waitingTimeSuperBulk: 90 }, ' 90 minutes', undefined],
])("prefers the kitchen's estimate %j to the branch's minutes", (estimate, text, longest) => {
  // The 60 minutes of the branch alone would read " 45 minutes", so these texts can come from the
  // estimate alone, which the cap doesn't touch.
  const { waitingTimeInMinutes, maxWaitingTime } = getTranslatedWaitingTime(60, 'en', estimate)
  expect([waitingTimeInMinutes, maxWaitingTime]).toEqual([text, longest])
})

it.each([
  [1, 'Not busy', colors.green],
  [15, 'Not busy', colors.green],
  [16, 'Busy', colors.casablanca],
  [30, 'Busy', colors.casablanca],
  [31, 'Very busy', colors.darkGray],
])('calls a branch of %s minutes %s', (minutes, restaurantStatusText, color) => {
  expect(getRestaurantStatus(minutes, colors)).toEqual({ restaurantStatusText, color })
  expect(getRestaurantStatus(0, colors)).toBeUndefined()
})

it.each([
  ['within the range', 10, 24 * 60, 0],
  ['above it', 10, 24 * 60 + 63, 1.1],
  ['below it', 10, 10 * 60 - 63, -1.1],
  ['long at a branch whose range has no end', 50, 60 * 60, 0],
  ['short at such a branch', 50, 40 * 60, -10],
  ['at a branch without minutes', undefined, 60 * 60, 0],
])('misses the promise for a wait %s', (_, minutes, wait, difference) => {
  // Ten minutes promise 600 to 1440 seconds. A wait of 1503 is 63 too long, which rounds to 1.1
  // minutes. The cancel window of 120 is added here because the function takes it off again.
  expect(getWaitingTimeDifference(1000, 1000 + 120 + wait, minutes, 120)).toBe(difference)
})
