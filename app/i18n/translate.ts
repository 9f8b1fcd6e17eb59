import type { Locale } from '../types/languages'
import { ar } from './ar'
import { isRTL } from './direction'
import { en } from './en'
import { getCurrentLocale } from './locale'

type KeysOf<Table> = {
  [Name in keyof Table & string]: Table[Name] extends string ? Name : `${Name}.${KeysOf<Table[Name]>}`
}[keyof Table & string]

/** The path of a text in the tables: "homeScreen.modal.confirm". */
export type TextKey = KeysOf<typeof en>

/** Values for the placeholders of the text, and the language where it isn't that of the translator. */
export type TextOptions = {
  locale?: Locale
  [placeholder: string]: string | number | undefined
}

export type Translator = (key: TextKey, options?: TextOptions) => string

export type Translation = { t: Translator; locale: Locale; isRTL: boolean }

type Table = { [name: string]: Table | string }

const tables: Record<Locale, Table> = { en, ar }
let currentLocale = getCurrentLocale()

function find(locale: Locale, key: TextKey) {
  const text = key
    .split('.')
    .reduce<Table | string | undefined>(
      (entry, name) => (typeof entry === 'object' ? entry[name] : undefined),
      tables[locale],
    )
  return typeof text === 'string' ? text : undefined
}

/** The tables write what is counted in the plural. Arabic texts are worded so that any number fits. */
export const countOne = (text: string) => text.replace(/(^|\s)1 (item|second|minute|min)s\b/gi, '$11 $2')

/** Without a language among its options it speaks the one last set by `setTextLocale`, at first that of the phone. */
export const translate: Translator = (key, { locale = currentLocale, ...values } = {}) =>
  countOne(
    (find(locale, key) ?? find('en', key) ?? '').replace(/{{(\w+)}}/g, (_, name: string) => String(values[name] ?? '')),
  )

export const getTranslator =
  (locale: Locale): Translator =>
  (key, options) =>
    translate(key, { ...options, locale: options?.locale ?? locale })

/** All that a screen needs to speak a language. */
export const getTranslation = (locale: Locale): Translation => ({
  t: getTranslator(locale),
  locale,
  isRTL: isRTL(locale),
})

export function setTextLocale(locale: Locale) {
  currentLocale = locale
}
