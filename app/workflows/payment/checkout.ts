import { put, select } from 'typed-redux-saga'
import { get3DS2 } from '../../api/paymentModules'
import { reportError } from '../../platform/crash'
import { navigate } from '../../platform/navigation'
import { isCardsV2Checkoutcom } from '../../selectors/configuration'
import {
  checkoutApplePay,
  checkoutStcPay,
  checkoutWithCard,
  hyperpayCheckoutStart,
  set3dsData,
  set3dsWebViewMessage,
} from '../../state/checkout'
import { raiseSentryError } from '../../state/errors'
import { isSavedCard } from '../../utils/payment'
import { payWithBankCard } from './bankCards'
import { placeCombinedSessionOrder, placeDraftOrder } from './draftOrders'
import { guardPayment } from './failures'
import { failSession, handleCreateSession, startPayment } from './sessions'
import { handle3DSResult } from './threeDSecure'
import { handleApplePayPayment, handleStcPayCheckout } from './wallets'
import { watchEvery, watchLatest } from '../watch'

/** The gateway that serves cards decides the road. */
export function* handleCheckoutWithCard({ payload }: ReturnType<typeof checkoutWithCard>) {
  const { cardInfo, amount, saveCard } = payload
  const paymentGateway = yield* startPayment('CARD', { amount, saveCard })
  if (!paymentGateway) return

  const { checkoutcomToken, checkoutcomPaymentToken } = cardInfo
  const paymentToken = isSavedCard(cardInfo) ? cardInfo.paymentToken : undefined
  if (paymentGateway === 'checkoutcom' && (yield* select(isCardsV2Checkoutcom))) {
    yield* placeCombinedSessionOrder({
      token: checkoutcomToken,
      amount,
      paymentGateway,
      savePaymentMethod: saveCard,
      paymentBrand: 'CARD',
      paymentToken,
    })
    return
  }

  const payment = {
    amount,
    saveCard,
    paymentGateway,
    paymentToken,
    checkoutcomToken,
    checkoutcomPaymentToken,
    three_ds2: get3DS2(),
  }
  const session = yield* handleCreateSession(payment)
  if (!session) {
    yield* failSession('sentryCreateSessionError', payment)
    return
  }
  const { sessionId, redirectUrl } = session
  if (paymentGateway === 'hyperpay') {
    yield* put(hyperpayCheckoutStart({ sessionId, cardInfo }))
  } else if (paymentGateway === 'checkoutcom' && redirectUrl) {
    // Nobody may pay on the bank's page for an order that was refused.
    if (!(yield* placeDraftOrder())) return
    yield* put(set3dsData('', redirectUrl))
    navigate('ThreeDSecure')
  } else {
    yield* payWithBankCard(payload, { sessionId, paymentGateway })
  }
}

const logErrorToSentry = ({ payload }: ReturnType<typeof raiseSentryError>) => reportError(payload)

export function* checkoutWorkflow() {
  yield* watchLatest(checkoutWithCard, guardPayment(handleCheckoutWithCard))
  yield* watchLatest(checkoutApplePay, guardPayment(handleApplePayPayment))
  yield* watchLatest(checkoutStcPay, guardPayment(handleStcPayCheckout))
  yield* watchEvery(raiseSentryError, logErrorToSentry)
  yield* watchLatest(set3dsWebViewMessage, guardPayment(handle3DSResult))
}
