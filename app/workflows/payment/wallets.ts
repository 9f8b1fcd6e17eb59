import { put } from 'typed-redux-saga'
import { apiEndpoints } from '../../api/endpoints'
import {
  applepayCheckoutStart,
  stcPayCheckoutStart,
  type checkoutApplePay,
  type checkoutStcPay,
} from '../../state/checkout'
import { setDraftOrder } from '../../state/orders'
import { findPlacedOrder } from '../../utils/orders'
import { completePaidOrder, requestPaidOrder } from './draftOrders'
import { failPayment, getReportText, setErrorAndAbort } from './failures'
import { failSession, handleCreateSession, startPayment } from './sessions'

/** What the session of a wallet asks for. */
const walletFields = { saveCard: false, paymentToken: null }

function* handleApplePayUsingHyperPay(amount: number | undefined) {
  const payment = {
    ...walletFields,
    amount,
    createSessionUrl: apiEndpoints.createApplePaySession,
    paymentBrand: 'APPLE_PAY',
    paymentGateway: 'hyperpay',
  } as const
  const session = yield* handleCreateSession(payment)
  if (session) yield* put(applepayCheckoutStart({ sessionId: session.sessionId }))
  else yield* failSession('sentryApplePayCreateSessionError', payment)
}

/** The customer has paid in the sheet already: `token` stands for it, and one request does the rest. */
function* handleApplePayUsingCheckoutCom(amount: number | undefined, token: string) {
  const paymentGateway = 'checkoutcom'
  const payment = { token, amount, savePaymentMethod: false, paymentGateway, paymentBrand: 'APPLE_PAY' } as const
  const order = findPlacedOrder(yield* requestPaidOrder(payment))
  if (order) {
    yield* put(setDraftOrder(order))
    yield* completePaidOrder()
  } else {
    yield* failPayment('applepay-session-error', {
      report: getReportText('sentryOrderCreateError', { amount, paymentGateway }),
    })
  }
}

export function* handleApplePayPayment({ payload }: ReturnType<typeof checkoutApplePay>) {
  const { amount, checkoutcomToken } = payload
  const paymentGateway = yield* startPayment('APPLE_PAY', { amount })
  if (!paymentGateway) return
  try {
    if (paymentGateway === 'hyperpay') yield* handleApplePayUsingHyperPay(amount)
    else if (paymentGateway === 'checkoutcom' && checkoutcomToken)
      yield* handleApplePayUsingCheckoutCom(amount, checkoutcomToken)
    else yield* setErrorAndAbort()
  } catch (failure) {
    yield* failPayment('applepay-session-error', {
      message: failure instanceof Error ? failure.message : String(failure),
      report: getReportText('sentryApplepaySessionError', { amount, paymentGateway }),
    })
  }
}

export function* handleStcPayCheckout({ payload: { amount, walletMobile } }: ReturnType<typeof checkoutStcPay>) {
  const paymentGateway = yield* startPayment('STC_PAY', { amount })
  if (!paymentGateway) return
  const payment = {
    ...walletFields,
    amount,
    createSessionUrl: apiEndpoints.createStcPaySession,
    paymentBrand: 'STC_PAY',
    paymentGateway,
  } as const
  const session = yield* handleCreateSession(payment)
  if (!session) yield* failSession('sentryStcPayCreateSessionError', payment)
  else if (paymentGateway === 'hyperpay')
    yield* put(stcPayCheckoutStart({ sessionId: session.sessionId, walletMobile }))
  // No other gateway can charge this wallet.
  else yield* setErrorAndAbort()
}
