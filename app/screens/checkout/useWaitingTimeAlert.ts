import { useStore } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { useQuestion } from '../../hooks/useQuestion'
import { isPaymentBusy } from '../../selectors/checkout'
import { isDeliveryEstimationPopupEnabled } from '../../selectors/configuration'
import { getOrderChannel } from '../../selectors/orderFlow'
import type { RootState } from '../../state/rootReducer'
import { getTranslatedWaitingTime } from '../../utils/waitingTime'

/** Before a pickup is paid, the customer may have to agree to how long it takes. Gives the way to ask. */
export function useWaitingTimeAlert() {
  const store = useStore<RootState>()
  const { t, locale } = useTranslateText()
  const ask = useQuestion()

  /** Runs the step once the customer has agreed, or at once where there is nothing to ask. */
  return async function askFirst(minutes: number | undefined, step: () => void) {
    const state = store.getState()
    if (!isDeliveryEstimationPopupEnabled(state) || !minutes || getOrderChannel(state).waitingTime !== 'agreed') {
      step()
      return
    }
    const { waitingTimeInTerm, waitingTimeInMinutes } = getTranslatedWaitingTime(minutes, locale)
    const answer = await ask({
      title: waitingTimeInTerm + waitingTimeInMinutes,
      buttons: [
        { text: t('checkoutScreen.removeAll.cancel'), style: 'cancel' },
        { text: t('checkoutScreen.okModalButton') },
      ],
    })
    // Meanwhile another payment may have begun.
    if (answer === 1 && !isPaymentBusy(store.getState())) step()
  }
}
