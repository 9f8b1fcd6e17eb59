import { useEffect, useRef } from 'react'
import { useStore } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { showDialog } from '../../platform/dialogs'
import { isDeliveryEstimationPopupEnabled } from '../../selectors/configuration'
import { getIfPickupFlow } from '../../selectors/orderFlow'
import type { RootState } from '../../state/rootReducer'
import { getTranslatedWaitingTime } from '../../utils/waitingTime'
import { isPaymentBusy } from './paymentBusy'

/** Before a pickup is paid, the customer may have to agree to how long it takes. Gives the way to ask. */
export function useWaitingTimeAlert() {
  const store = useStore<RootState>()
  const { t, locale } = useTranslateText()
  const question = useRef<AbortController>(undefined)
  useEffect(() => () => question.current?.abort(), [])

  /** Runs the step once the customer has agreed, or at once where there is nothing to ask. */
  return async function askFirst(minutes: number | undefined, step: () => void) {
    const state = store.getState()
    if (!isDeliveryEstimationPopupEnabled(state) || !minutes || !getIfPickupFlow(state)) {
      step()
      return
    }
    // Questions wait in a queue, and each answer would pay.
    if (question.current) return
    question.current = new AbortController()
    const { waitingTimeInTerm, waitingTimeInMinutes } = getTranslatedWaitingTime(minutes, locale)
    const answer = await showDialog({
      title: waitingTimeInTerm + waitingTimeInMinutes,
      buttons: [
        { text: t('checkoutScreen.removeAll.cancel'), style: 'cancel' },
        { text: t('checkoutScreen.okModalButton') },
      ],
      signal: question.current.signal,
    })
    question.current = undefined
    if (answer === 1 && !isPaymentBusy(store.getState())) step()
  }
}
