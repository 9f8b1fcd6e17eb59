import { useMemo } from 'react'
import { useSelector } from 'react-redux'
import { getTranslation } from '../../i18n/translate'
import { getLocale } from '../../selectors/session'

/** For the root, which lends its language to every screen. */
export function useLocale() {
  const locale = useSelector(getLocale)
  return useMemo(() => getTranslation(locale), [locale])
}
