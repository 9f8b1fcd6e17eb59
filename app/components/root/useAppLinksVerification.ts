import { useEffect } from 'react'
import { useSelector } from 'react-redux'
import type { Translator } from '../../i18n/translate'
import { appLinks } from '../../platform/appLinks'
import { device } from '../../platform/device'
import { showDialog } from '../../platform/dialogs'
import { storage } from '../../platform/storage'
import { isUserAuthenticated } from '../../selectors/session'

const ANSWERED = 'appLinksVerified'
/** Later versions of Android open a link in the app only after the customer has allowed it. */
const LAST_FREE_API_LEVEL = 30

/** Offers to let the chain's links open the app. "Maybe later" asks again after the next check. */
export function useAppLinksVerification(t: Translator) {
  const isSignedIn = !!useSelector(isUserAuthenticated)
  const isActive = isSignedIn && device.platform === 'android' && device.apiLevel > LAST_FREE_API_LEVEL

  useEffect(() => {
    if (!isActive) return
    return appLinks.onNotVerified(() => void offer(t))
  }, [isActive, t])

  // After the listener, which must not miss the answer.
  useEffect(() => {
    if (isActive) appLinks.check()
  }, [isActive])
}

async function offer(t: Translator) {
  if (await storage.getItem(ANSWERED)) return
  await showDialog({
    title: t('appLinksVerificationContext.title'),
    message: t('appLinksVerificationContext.message'),
    buttons: [
      {
        text: t('appLinksVerificationContext.ok'),
        onPress: () => {
          appLinks.openSettings()
          void storage.setItem(ANSWERED, 'set')
        },
      },
      { text: t('appLinksVerificationContext.cancel'), style: 'cancel' },
    ],
  })
}
