import { getDateTime } from './dateTime'
import { setDateLocale } from './dayjs'

afterEach(() => setDateLocale('en'))

it("tells a time by the phone's own clock", () => {
  const seconds = new Date(2026, 1, 3, 16, 5).getTime() / 1000
  expect(getDateTime(seconds)).toEqual({ date: '03/02/2026', time: '4:05 PM' })
  setDateLocale('ar')
  expect(getDateTime(seconds)).toEqual({ date: '٠٣/٠٢/٢٠٢٦', time: '٤:٠٥ م' })
})

it.each([undefined, null, 0])('has no text for %s', seconds => {
  expect(getDateTime(seconds)).toEqual({ date: '', time: '' })
})
