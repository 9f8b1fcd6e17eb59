import { getTranslation } from '../i18n/translate'
import { getCancelTimerText } from './cancelTimerText'

test.each([
  [300, '5 mins left'],
  [241, '5 mins left'],
  [240, '4 mins left'],
  [61, '2 mins left'],
  [60, '60 seconds left'],
  [0, '0 seconds left'],
  [-1, 'Expired'],
])('with %i seconds to cancel it says "%s"', (seconds, text) => {
  expect(getCancelTimerText(seconds, getTranslation('en').t, 'en')).toBe(text)
})
