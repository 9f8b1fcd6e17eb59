import type { Locale } from '../types/languages'

type NestedTexts = { [name: string]: NestedTexts | string | undefined }

/** A text of a record that the server may send without some of its steps: then it is empty. */
export function translateText(texts: NestedTexts | undefined, path: string[], key: string) {
  const text = [...path, key].reduce<NestedTexts | string | undefined>(
    (value, name) => (typeof value === 'string' ? undefined : value?.[name]),
    texts,
  )
  return typeof text === 'string' ? text : ''
}

const CALORIES_KEY = ['cal', 'unit']

/** The unit shown after a number of calories. Where it is empty, "itemScreen.kCalories" stands in. */
export const getTranslatedCalories = (texts: NestedTexts | undefined, locale: Locale) =>
  translateText(texts, CALORIES_KEY, locale)
