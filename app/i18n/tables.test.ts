import { ar } from './ar'
import { en } from './en'

type Table = { [name: string]: Table | string | undefined }

const flatten = (table: Table, path = ''): [key: string, text: string][] =>
  Object.entries(table).flatMap(([name, entry]) =>
    typeof entry === 'object' ? flatten(entry, `${path}${name}.`) : [[path + name, entry ?? '']],
  )

const english = flatten(en)
const arabic = new Map(flatten(ar))
const pairs = english
  .map(([key, text]) => ({ key, text, arabicText: arabic.get(key) ?? '' }))
  // The merchant's name is a setting of the build.
  .filter(({ key }) => key !== 'checkout.merchantLabel')

const placeholdersOf = (text: string) => [...new Set(text.match(/{{\w+}}/g))].sort()
const edgesOf = (text: string) => [/^\s/.test(text), /\s$/.test(text)]

test('both tables have the same keys', () => {
  expect([...arabic.keys()].sort()).toEqual(english.map(([key]) => key).sort())
})

test('an Arabic text fills the placeholders that the English one fills', () => {
  const different = pairs.filter(
    ({ text, arabicText }) => placeholdersOf(text).join() !== placeholdersOf(arabicText).join(),
  )
  // In Arabic the delivery fee is named in words.
  expect(different.map(({ key }) => key)).toEqual(['paymentScreen.feeTax'])
})

test('pieces of a sentence keep the blanks at their ends', () => {
  const different = pairs.filter(({ text, arabicText }) => edgesOf(text).join() !== edgesOf(arabicText).join())
  // The Arabic "and" is written together with the next word.
  expect(different.map(({ key }) => key)).toEqual(['basketPreviewScreen.info.and'])
})

test('only these texts are the same in both languages', () => {
  const untranslated = pairs.filter(({ arabicText }) => !/[\u0621-\u064a]/.test(arabicText))
  expect(untranslated.map(({ key }) => key).filter(key => !key.includes('.sentry'))).toEqual([
    'checkoutScreen.groupOrder.basketStatus.makingChanges',
    'checkoutScreen.groupOrder.basketStatus.confirmed',
    'checkoutScreen.groupOrder.basketStatus.failedToJoin',
    'checkoutScreen.groupOrder.basketStatus.browsing',
    'checkoutScreen.groupOrder.basketStatus.joining',
    'checkoutScreen.groupOrder.createdError',
    'checkoutScreen.groupOrder.errors.updateItem',
    'checkoutScreen.groupOrder.errors.deleteItem',
    'checkoutScreen.basketMaxAlert.title',
    'groupOrderDetails.basket',
    'groupOrderDetails.error',
    'homeScreen.menuAvailability.timeRange',
    'locationScreen.curbsideText.end',
    'orderScreen.orderReceiptWithVAT.vat',
    'orderScreen.unknownCheckIdentifier',
    'orderHistoryScreen.partialRefundProcessed',
    'orderHistoryScreen.totalRefundProcessed',
    'orderHistoryScreen.refundProcessed',
    'payWithCardScreen.cardPreview.cardholderName',
    'payWithCardScreen.cardPreview.expires',
    'registerScreen.telephonePlaceholder',
    'accountScreen.english',
  ])
})

test('Arabic texts write their numbers and percent signs in Arabic', () => {
  const latin = pairs.filter(
    ({ arabicText }) => /[\u0621-\u064a]/.test(arabicText) && /[0-9%]/.test(arabicText.replace(/{{\w+}}/g, '')),
  )
  // How a wallet's number is typed.
  expect(latin.map(({ key }) => key)).toEqual(['payWithCardScreen.errors.payment.walletMobileInvalid'])
})

test.each(['en', 'ar'] as const)('a waiting time in %s splits into label and value at its only colon', locale => {
  const { waitTimeMinute, waitTimeMinutes, waitTimeMaxMinute, waitTimeSuperBulk, waitTimeZeroMinute } = { en, ar }[
    locale
  ].locationScreen
  for (const text of [waitTimeMinute, waitTimeMinutes, waitTimeMaxMinute, waitTimeSuperBulk, waitTimeZeroMinute]) {
    expect(text.split(':')).toHaveLength(2)
  }
})
