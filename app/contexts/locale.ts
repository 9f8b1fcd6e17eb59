import { createContext, useContext } from 'react'
import { getCurrentLocale } from '../i18n/locale'
import { getTranslation, type Translation } from '../i18n/translate'

export const LocaleContext = createContext<
  Partial<Translation> & { isTodayNationalDay: boolean; translationObj?: Translation }
>({ isTodayNationalDay: false })

/** The app's language. Above the root's provider it is the phone's. */
export const useTranslateText = () => useContext(LocaleContext).translationObj ?? getTranslation(getCurrentLocale())
