import { useContext } from 'react'
import { Platform } from 'react-native'
import { LocaleContext } from '../contexts/locale'
import { isRTLLanguage } from '../i18n/direction'
import { getDeviceLocale } from '../i18n/locale'

/**
 * The side of typed text. A phone starts it where its own language begins, and a browser where the first letter belongs:
 * that is forced to the side of the app's language.
 */
export function useInputAlignment() {
  const { locale } = useContext(LocaleContext)
  if (!locale) return undefined
  const isRTL = isRTLLanguage(locale)
  if (Platform.OS !== 'web' && isRTLLanguage(getDeviceLocale() ?? '') === isRTL) return undefined
  return { textAlign: isRTL ? 'right' : 'left' } as const
}
