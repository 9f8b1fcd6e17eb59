import { useContext, useEffect } from 'react'
import { InternetContext } from '../../contexts/internet'
import { LocaleContext, useTranslateText } from '../../contexts/locale'
import { showDialog } from '../../platform/dialogs'
import { SECOND } from '../../utils/durations'

/** A lift or a change of networks takes no longer. */
const PATIENCE = 2 * SECOND

/** Says that the connection is gone, until it is back. In another language or other colours the app says it anew. */
export function InternetChecker() {
  const { isConnected } = useContext(InternetContext)
  const { t } = useTranslateText()
  const { isTodayNationalDay } = useContext(LocaleContext)

  useEffect(() => {
    if (isConnected) return
    const recovery = new AbortController()
    const tell = () =>
      void showDialog({
        title: t('connectionErrorScreen.internetUnavailable'),
        message: t('connectionErrorScreen.connectToInternet'),
        buttons: [{ text: t('connectionErrorScreen.okButton') }],
        signal: recovery.signal,
      })
    const patience = setTimeout(tell, PATIENCE)
    return () => {
      clearTimeout(patience)
      recovery.abort()
    }
  }, [isConnected, isTodayNationalDay, t])

  return null
}
