import * as Localization from 'expo-localization'

test.each([
  ['Asia/Bahrain', 'Asia/Riyadh'],
  ['Asia/Dubai', 'Asia/Dubai'],
])('the clock in %s is that of %s', (timeZone, name) => {
  const [calendar] = Localization.getCalendars()
  jest.spyOn(Localization, 'getCalendars').mockReturnValue([{ ...calendar, timeZone }])
  const { getTimeZone } = jest.requireActual<typeof import('./timeZone')>('./timeZone')
  expect(getTimeZone()).toBe(name)
})
