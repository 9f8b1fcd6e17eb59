// Heavy: it brings the form and the telephone library. What loads first must not import it.
import { parsePhoneNumberFromString } from 'libphonenumber-js'
import { z } from 'zod'
import { locales } from '../i18n/locale'
import { getLatinDigits, getLocalisedNumber } from '../i18n/numbers'
import { getTranslator, type Translator } from '../i18n/translate'
import type { Locale } from '../types/languages'
import type { UserProfile } from '../types/session'
import { DEFAULT_COUNTRY } from './countries'

// A field shows the message of its first rule that fails, so the order of the rules counts. A form with more fields
// extends its schema: the values that it hands over hold only what the schema names. Send those, not what stands in the
// fields: a number typed as "0501234567" or with Arabic digits is read here.

const required = (message: string) => z.string(message).min(1, message)

const requiredNumber = (message: string) => z.string(message).overwrite(getLatinDigits).min(1, message)

const getAccountFields = (t: Translator) => ({
  firstName: required(t('loginScreen.errors.requiredFirstName')),
  lastName: z.string().default(''),
  email: required(t('loginScreen.errors.requiredEmail')).regex(z.regexes.email, t('loginScreen.errors.validEmail')),
  countryCallingCode: z.string().min(1),
  /** In full: "+", the calling code and the digits. */
  telephone: required(t('loginScreen.errors.requiredTelephone')).transform((value, context) => {
    const telephone = parsePhoneNumberFromString(value)
    if (telephone?.isValid()) return telephone.number
    context.addIssue(t('loginScreen.errors.validTelephone'))
    return z.NEVER
  }),
  password: z.string(t('loginScreen.errors.requiredPassword')).min(8, t('loginScreen.errors.passwordEightChar')),
})

export function getLoginFormSchema(locale: Locale) {
  const { countryCallingCode, telephone, password } = getAccountFields(getTranslator(locale))
  return z.object({ countryCallingCode, telephone, password })
}

export function getForgotPasswordFormSchema(locale: Locale) {
  const { countryCallingCode, telephone } = getAccountFields(getTranslator(locale))
  return z.object({ countryCallingCode, telephone })
}

export function getRegisterFormSchema(locale: Locale) {
  const { firstName, telephone, email, password } = getAccountFields(getTranslator(locale))
  // A name that nobody has typed isn't sent.
  return z.object({ firstName, lastName: z.string().optional(), telephone, email, password })
}

export function getAccountFormSchema(locale: Locale) {
  const { firstName, lastName, email, countryCallingCode, telephone } = getAccountFields(getTranslator(locale))
  return z.object({
    firstName,
    lastName,
    email,
    countryCallingCode,
    telephone,
    preferredLocale: z.enum(locales).optional(),
    nationality: z.string().nullish(),
    birthdate: z.date().nullish(),
    gender: z.union([z.literal(1), z.literal(2)]).nullish(),
  } satisfies Record<keyof UserProfile, z.ZodType> & { countryCallingCode: z.ZodType })
}

export const defaultForgotPasswordFormValues = {
  countryCallingCode: DEFAULT_COUNTRY.countryCallingCode,
  telephone: '',
}
export const defaultLoginFormValues = { ...defaultForgotPasswordFormValues, password: '' }

/** The check digit of every card number: from the end, each second digit counts double. */
function passesLuhnCheck(digits: string) {
  const sum = [...digits].reverse().reduce((total, digit, index) => {
    const value = Number(digit) * (index % 2 === 0 ? 1 : 2)
    return total + (value > 9 ? value - 9 : value)
  }, 0)
  return sum % 10 === 0
}

/** The number of a saved card is masked, so only its length can be looked at. */
export function getPayWithCardFormSchema(locale: Locale, isSavedCard = false) {
  const t = getTranslator(locale)
  const isCardNumber = (value: string) =>
    isSavedCard ? /^.{9,19}$/.test(value) : /^\d{9,19}$/.test(value) && passesLuhnCheck(value)
  return z.object({
    cardholderName: required(t('payWithCardScreen.errors.cardholderNameRequired')).regex(
      /^[A-Za-z ]+$/,
      t('payWithCardScreen.errors.cardholderNameValid'),
    ),
    cardNumber: z
      .string(t('payWithCardScreen.errors.cardNumberRequired'))
      .overwrite(value => getLatinDigits(value).replace(/\s/g, ''))
      .min(1, t('payWithCardScreen.errors.cardNumberRequired'))
      .refine(isCardNumber, t('payWithCardScreen.errors.cardNumberInvalid')),
    expiresMonth: requiredNumber(t('payWithCardScreen.errors.expiresMonthRequired'))
      .length(2, t('payWithCardScreen.errors.expiresMonthLength'))
      .regex(/^(0[1-9]|1[0-2])$/, t('payWithCardScreen.errors.expiresMonthInvalid')),
    expiresYear: requiredNumber(t('payWithCardScreen.errors.expiresYearRequired'))
      .length(2, t('payWithCardScreen.errors.expiresYearLength'))
      .regex(/^[2-9]\d$/, t('payWithCardScreen.errors.expiresYearInvalid')),
    cvv: requiredNumber(t('payWithCardScreen.errors.cvvRequired')).regex(
      /^\d{3}$/,
      t('payWithCardScreen.errors.cvvInvalid'),
    ),
  })
}

export function getSavedLocationFormSchema(locale: Locale) {
  const t = getTranslator(locale)
  const upTo = (length: number) =>
    z
      .string()
      .max(length, t('savedLocation.fieldLengthError', { maxLength: getLocalisedNumber(length, locale) }))
      .optional()
  return z.object({ name: upTo(25), buildingInformation: upTo(150), additionalInstruction: upTo(150) })
}
