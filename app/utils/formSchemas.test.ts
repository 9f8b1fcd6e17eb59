import type { z } from 'zod'
import { getTranslator, type TextKey } from '../i18n/translate'
import {
  defaultLoginFormValues,
  getAccountFormSchema,
  getForgotPasswordFormSchema,
  getLoginFormSchema,
  getPayWithCardFormSchema,
  getRegisterFormSchema,
  getSavedLocationFormSchema,
} from './formSchemas'

/** What the form shows: beside each field the message of its first rule that fails, in the order of the fields. */
function getMessages(schema: z.ZodType, values: unknown) {
  const messages = new Map<PropertyKey, string>()
  for (const { path, message } of schema.safeParse(values).error?.issues ?? []) {
    const [field = ''] = path
    if (!messages.has(field)) messages.set(field, message)
  }
  return [...messages]
}

const t = getTranslator('en')
const account = {
  firstName: 'Noura',
  lastName: '',
  email: 'noura@mail.example',
  countryCallingCode: '966',
  telephone: '+966512345678',
  password: 'secret-1',
}
const card = {
  cardholderName: 'Noura A',
  cardNumber: '4111111111111111',
  expiresMonth: '09',
  expiresYear: '31',
  cvv: '123',
}

it('takes good values', () => {
  for (const getSchema of [
    getLoginFormSchema,
    getForgotPasswordFormSchema,
    getRegisterFormSchema,
    getAccountFormSchema,
  ]) {
    expect(getMessages(getSchema('en'), account)).toEqual([])
  }
  expect(getMessages(getPayWithCardFormSchema('en'), card)).toEqual([])
})

it.each<[keyof typeof account, string | undefined, TextKey]>([
  ['firstName', '', 'loginScreen.errors.requiredFirstName'],
  ['firstName', undefined, 'loginScreen.errors.requiredFirstName'],
  ['email', '', 'loginScreen.errors.requiredEmail'],
  ['email', 'noura@mail', 'loginScreen.errors.validEmail'],
  ['telephone', '', 'loginScreen.errors.requiredTelephone'],
  ['telephone', '+966', 'loginScreen.errors.validTelephone'],
  ['telephone', '+96651234567', 'loginScreen.errors.validTelephone'],
  ['password', '', 'loginScreen.errors.passwordEightChar'],
  ['password', 'seven-7', 'loginScreen.errors.passwordEightChar'],
  ['password', undefined, 'loginScreen.errors.requiredPassword'],
])('refuses the %s %j', (field, value, key) => {
  expect(getMessages(getRegisterFormSchema('en'), { ...account, [field]: value })).toEqual([[field, t(key)]])
})

it('names the first empty field first', () => {
  const messages = getMessages(getLoginFormSchema('en'), { ...defaultLoginFormValues, countryCallingCode: '' })
  expect(messages.map(([field]) => field)).toEqual(['countryCallingCode', 'telephone', 'password'])
})

it.each<[keyof typeof card, string, TextKey]>([
  ['cardholderName', '', 'payWithCardScreen.errors.cardholderNameRequired'],
  ['cardholderName', 'Noura نورة', 'payWithCardScreen.errors.cardholderNameValid'],
  ['cardholderName', "O'Hara", 'payWithCardScreen.errors.cardholderNameValid'],
  ['cardNumber', '   ', 'payWithCardScreen.errors.cardNumberRequired'],
  ['cardNumber', '41111118', 'payWithCardScreen.errors.cardNumberInvalid'],
  ['cardNumber', '4111 1111 1111 1112', 'payWithCardScreen.errors.cardNumberInvalid'],
  ['cardNumber', '0'.repeat(20), 'payWithCardScreen.errors.cardNumberInvalid'],
  ['cardNumber', '411111******1111', 'payWithCardScreen.errors.cardNumberInvalid'],
  ['expiresMonth', '', 'payWithCardScreen.errors.expiresMonthRequired'],
  ['expiresMonth', '1', 'payWithCardScreen.errors.expiresMonthLength'],
  ['expiresMonth', '00', 'payWithCardScreen.errors.expiresMonthInvalid'],
  ['expiresMonth', '13', 'payWithCardScreen.errors.expiresMonthInvalid'],
  ['expiresYear', '', 'payWithCardScreen.errors.expiresYearRequired'],
  ['expiresYear', '2031', 'payWithCardScreen.errors.expiresYearLength'],
  ['expiresYear', '19', 'payWithCardScreen.errors.expiresYearInvalid'],
  ['cvv', '', 'payWithCardScreen.errors.cvvRequired'],
  ['cvv', '12', 'payWithCardScreen.errors.cvvInvalid'],
  ['cvv', '1234', 'payWithCardScreen.errors.cvvInvalid'],
  ['cvv', '12a', 'payWithCardScreen.errors.cvvInvalid'],
])('refuses the card with %s %j', (field, value, key) => {
  expect(getMessages(getPayWithCardFormSchema('en'), { ...card, [field]: value })).toEqual([[field, t(key)]])
})

it('takes the number of a card with blanks, a masked one only of a saved card', () => {
  const typed = getPayWithCardFormSchema('en').parse({ ...card, cardNumber: '4111 1111 1111 1111', expiresYear: '20' })
  expect(typed.cardNumber).toBe('4111111111111111')
  const masked = { ...card, cardNumber: '411111******1111', cardholderName: '  ' }
  expect(getMessages(getPayWithCardFormSchema('en', true), masked)).toEqual([])
})

it.each([
  ['+9660501234567', '+966501234567'],
  ['+966٠٥٠١٢٣٤٥٦٧', '+966501234567'],
  ['+97336001234', '+97336001234'],
  ['+971۰۵۰۱۲۳۴۵۶۷', '+971501234567'],
])('hands over %s as %s, from every form', (telephone, read) => {
  const forms = [getLoginFormSchema, getForgotPasswordFormSchema, getRegisterFormSchema, getAccountFormSchema]
  expect(forms.map(getSchema => getSchema('ar').parse({ ...account, telephone }).telephone)).toEqual(
    forms.map(() => read),
  )
})

it('reads a card typed with Arabic digits', () => {
  const typed = { ...card, cardNumber: '٤١١١ ١١١١ ١١١١ ١١١١', expiresMonth: '٠٩', expiresYear: '۳۱', cvv: '١٢٣' }
  expect(getPayWithCardFormSchema('ar').parse(typed)).toEqual(card)
})

it('limits the texts of a saved place, in the language of the form', () => {
  expect(getMessages(getSavedLocationFormSchema('en'), {})).toEqual([])
  const values = { name: 'x'.repeat(26), buildingInformation: 'x'.repeat(150), additionalInstruction: 'x'.repeat(151) }
  expect(getMessages(getSavedLocationFormSchema('en'), values)).toEqual([
    ['name', 'Maximum 25 characters'],
    ['additionalInstruction', 'Maximum 150 characters'],
  ])
  expect(getMessages(getSavedLocationFormSchema('ar'), values)[0]?.[1]).toContain('٢٥')
})
