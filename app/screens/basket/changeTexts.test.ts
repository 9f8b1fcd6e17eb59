import { getTranslation } from '../../i18n/translate'
import type { Locale } from '../../types/languages'
import { OrderFlowChange } from '../../utils/orderChannels'
import { getBasketChangeText, getBasketHeaderText } from './changeTexts'

test.each<[Locale, number, number, string | undefined, string]>([
  ['en', 0, 0, 'Malaz', ''],
  ['en', 1, 0, undefined, '1 item is unavailable'],
  ['en', 2, 1, 'Malaz', '2 items are unavailable and 1 item has a price change at Malaz'],
  ['en', 0, 3, undefined, '3 items have a price change'],
  ['ar', 3, 0, undefined, '٣'],
])('%s: %i lost, %i at another price', (locale, unavailable, repriced, branch, text) => {
  const sentence = getBasketChangeText(getTranslation(locale).t, locale, branch, unavailable, repriced)
  if (locale === 'ar') expect(sentence).toContain(text)
  else expect(sentence).toBe(text)
})

test.each([
  [OrderFlowChange.PICKUP_TO_DELIVERY, 'Before you change delivery location'],
  [OrderFlowChange.DELIVERY_TO_PICKUP, 'Before you change branch'],
  [undefined, 'Before you change branch'],
])('%s', (change, header) => {
  expect(getBasketHeaderText(getTranslation('en').t, change)).toBe(header)
})
