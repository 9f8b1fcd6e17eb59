import { useContext, useEffect } from 'react'
import { InternetContext } from '../contexts/internet'
import { useTranslateText } from '../contexts/locale'
import { showDialog } from '../platform/dialogs'

/** Says once that the connection is gone, each time it goes. */
export function InternetChecker() {
  const { isConnected } = useContext(InternetContext)
  const { t } = useTranslateText()

  useEffect(() => {
    if (isConnected) return
    void showDialog({
      title: t('connectionErrorScreen.internetUnavailable'),
      message: t('connectionErrorScreen.connectToInternet'),
      buttons: [{ text: t('connectionErrorScreen.okButton') }],
    })
  }, [isConnected, t])

  return null
}
