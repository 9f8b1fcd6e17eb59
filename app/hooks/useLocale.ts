import { useMemo } from 'react'
import { useSelector } from 'react-redux'
import { getCurrentLocale } from '../i18n/locale'
import { getTranslation } from '../i18n/translate'
import { preferredLocaleSelector } from '../selectors/session'

/** The app's language: the signed-in customer's, else the phone's. For the root, which lends it to every screen. */
export function useLocale() {
  const locale = useSelector(preferredLocaleSelector) ?? getCurrentLocale()
  return useMemo(() => getTranslation(locale), [locale])
}
