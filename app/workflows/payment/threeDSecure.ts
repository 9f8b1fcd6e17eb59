import { put, race, take } from 'typed-redux-saga'
import { close, getOpenRoutes, navigate } from '../../platform/navigation'
import { cancelCheckout, set3dsData, set3dsLoading, set3dsWebViewMessage } from '../../state/checkout'
import type { PaymentGateway } from '../../types/checkout'
import { PROCESS_3DS_SUCCESS } from '../../utils/payment'
import { PaymentFailure, getReportText, paymentError, type PaymentText } from './failures'

const failures: Record<PaymentGateway, { name: string; report?: PaymentText }> = {
  mastercard: { name: 'mastercard-3ds-failed', report: 'sentryMastercard3DSFailed' },
  hyperpay: { name: 'hyperpay-3ds-failed' },
  checkoutcom: { name: 'checkoutcom-3ds-failed', report: 'sentryCheckoutcom3DSFailed' },
}

/** Shows the bank's page, or the one at its address, and goes on once the customer has confirmed there. */
export function* confirmOnPage(gateway: PaymentGateway, page: string, id = '') {
  yield* put(set3dsData(id, page))
  navigate('ThreeDSecure')
  // Whatever the page says after its first word, nobody listens any more.
  const { message } = yield* race({ message: take(set3dsWebViewMessage), isCancelled: take(cancelCheckout) })
  if (!message) throw new PaymentFailure({ isCancelled: true, isOpen: true })
  if (message.payload === PROCESS_3DS_SUCCESS) {
    yield* put(set3dsLoading(true))
    // The payment goes on below, where the customer pressed; a card's form stays until the order comes. Where that
    // screen was left, the customer waits under the page's cover.
    if (getOpenRoutes().includes('Payment')) close('ThreeDSecure')
    return
  }
  close('ThreeDSecure')
  const { name, report } = failures[gateway]
  throw new PaymentFailure({
    name,
    message: paymentError('threeDSecureFailed'),
    report: report ? getReportText(report, message.payload) : null,
    doubt: 0,
  })
}
