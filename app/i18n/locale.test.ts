import { getDeviceLanguages } from '../platform/languages'
import { isRTL, isRTLChange, isRTLLanguage } from './direction'
import { getCurrentLocale } from './locale'

jest.mock('../platform/languages', () => ({ getDeviceLanguages: jest.fn(() => ['en']) }))
const layout = { isRTL: false }
jest.mock('../platform/direction', () => ({
  direction: {
    get isRTL() {
      return layout.isRTL
    },
  },
}))

test.each([
  [['ar', 'en'], 'ar'],
  [['en', 'ar'], 'en'],
  [['he'], 'en'],
  [['AR'], 'en'],
  [[], 'en'],
])('a phone that speaks %j gets %s', (languages, locale) => {
  jest.mocked(getDeviceLanguages).mockReturnValueOnce(languages)
  expect(getCurrentLocale()).toBe(locale)
})

test('the app restarts when the layout must turn, and counts as right-to-left until then', () => {
  expect([isRTL('ar'), isRTL('en'), isRTL()]).toEqual([true, false, false])
  expect([isRTLChange('ar'), isRTLChange('en')]).toEqual([true, false])
  layout.isRTL = true
  expect([isRTL('ar'), isRTL('en')]).toEqual([true, true])
  expect([isRTLLanguage('ar-SA'), isRTLLanguage('en-GB')]).toEqual([true, false])
  expect([isRTLChange('ar'), isRTLChange('en')]).toEqual([false, true])
})
