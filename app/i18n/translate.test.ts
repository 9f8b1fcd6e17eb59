import { getTranslation, getTranslator, setTextLocale, translate } from './translate'

jest.mock('../platform/languages', () => ({ getDeviceLanguages: () => ['ar', 'en'] }))
jest.mock('./ar', () => {
  const { ar } = jest.requireActual<typeof import('./ar')>('./ar')
  return { ar: { ...ar, editBasketItemScreen: {} } }
})

test('whoever is signed out reads the language of the phone, until another is chosen', () => {
  expect(translate('locationScreen.busy')).toBe('مزدحم')
  setTextLocale('en')
  expect(translate('locationScreen.busy')).toBe('Busy')
})

test('a language among the options wins over that of the translator', () => {
  const t = getTranslator('ar')
  expect(t('submit')).toBe('إرسال')
  expect(t('submit', { locale: 'en' })).toBe('Submit')
  expect(t('submit', { locale: undefined })).toBe('إرسال')
  expect(translate('submit', { locale: undefined })).toBe('Submit')
})

test('a text that Arabic lacks is English, an empty one stays empty', () => {
  const { t } = getTranslation('ar')
  expect(t('editBasketItemScreen.updateOrder')).toBe('Update order')
  expect(t('locationScreen.curbsideText.end')).toBe('')
  expect(getTranslator('en')('locationScreen.curbsideText.end')).toBe('service')
})

test('placeholders take their values as they are', () => {
  const t = getTranslator('en')
  expect(t('basketPreviewScreen.info.itemsUnavailable', { count: 0 })).toBe('0 items are unavailable')
  expect(t('paymentScreen.feeTax', { fee: 'Delivery', tax: 15, other: 1 })).toBe('Delivery VAT (15%)')
  expect(t('savedLocation.deleteConfirmationModal.body', { name: '$& {{name}}' })).toBe(
    "Are you sure you want to delete '$& {{name}}'?",
  )
  expect(getTranslator('ar')('paymentScreen.feeTax', { fee: 'Delivery', tax: '١٥' })).not.toContain('Delivery')
})

test.each([
  ['itemScreen.combo.timeLeftSeconds', { time: 1 }, '1 second left'],
  ['itemScreen.combo.timeLeftSeconds', { time: 11 }, '11 seconds left'],
  ['smsSecureScreen.resendCountDown', { seconds: '1' }, 'Please wait 1 second before resending code.'],
  ['favoritesScreen.itemsLengthAndPrice', { itemsLength: 1 }, '1 item  • '],
  ['orderScreen.timeLeft', { time: 21 }, '21 mins left'],
] as const)('%s counts %j: "%s"', (key, options, text) => expect(getTranslator('en')(key, options)).toBe(text))

test('a wrong key fails the build', () => {
  // @ts-expect-error no table has it
  expect(() => translate('homeScreen.nothing')).not.toThrow()
})
