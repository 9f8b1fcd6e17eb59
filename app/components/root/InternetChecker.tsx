import { useContext, useEffect, useRef } from 'react'
import { InternetContext } from '../../contexts/internet'
import { LocaleContext, useTranslateText } from '../../contexts/locale'
import { showDialog } from '../../platform/dialogs'

/**
 * Says that the connection is gone, each time it goes and when the whole app changes its language or colours without one.
 * On a train the notices don't pile up.
 */
export function InternetChecker() {
  const { isConnected } = useContext(InternetContext)
  const { t } = useTranslateText()
  const { isTodayNationalDay } = useContext(LocaleContext)
  const isOpen = useRef(false)

  useEffect(() => {
    if (isConnected || isOpen.current) return
    isOpen.current = true
    void showDialog({
      title: t('connectionErrorScreen.internetUnavailable'),
      message: t('connectionErrorScreen.connectToInternet'),
      buttons: [{ text: t('connectionErrorScreen.okButton') }],
    }).then(() => (isOpen.current = false))
  }, [isConnected, isTodayNationalDay, t])

  return null
}
