import { select } from 'typed-redux-saga'
import {
  get3DS2,
  submitApplePayTransaction,
  submitHyperPayTransaction,
  submitStcPayTransaction,
} from '../../api/paymentModules'
import { isCardsV2Checkoutcom } from '../../selectors/configuration'
import { getCountry } from '../../selectors/countries'
import type { checkoutApplePay, checkoutStcPay, checkoutWithCard } from '../../state/checkout'
import { convertMoney } from '../../utils/money'
import { isSavedCard } from '../../utils/payment'
import { payWithBankCard } from './bankCards'
import { PaymentFailure, getReportText, paymentError } from './failures'
import { payInModule } from './modules'
import { confirmOrder } from './outcome'
import { placeDraftOrder, placePaidOrder, type Payment } from './placeOrder'
import { openSession } from './sessions'
import { confirmOnPage } from './threeDSecure'

// Which way a payment takes, by what the customer pays with and by the gateway that serves it. Each gives the paid order.

type Pressed<Pay extends (...given: never[]) => { payload: unknown }> = ReturnType<Pay>['payload']

export function* payWithCard(payment: Payment, { cardInfo, saveCard }: Pressed<typeof checkoutWithCard>) {
  const { gateway } = payment
  const { checkoutcomToken, checkoutcomPaymentToken } = cardInfo
  const paymentToken = isSavedCard(cardInfo) ? cardInfo.paymentToken : undefined
  if (gateway === 'checkoutcom' && (yield* select(isCardsV2Checkoutcom))) {
    return yield* placePaidOrder(payment, { token: checkoutcomToken, savePaymentMethod: saveCard, paymentToken })
  }

  const card = { saveCard, paymentToken, checkoutcomToken, checkoutcomPaymentToken, three_ds2: get3DS2() }
  const session = yield* openSession(payment, card)
  if (gateway === 'hyperpay') {
    if (!cardInfo.cardNumber) throw new PaymentFailure({})
    return yield* payInModule(payment, session, () => submitHyperPayTransaction(session.sessionId, cardInfo))
  }
  if (gateway === 'checkoutcom' && session.redirectUrl) {
    const order = yield* placeDraftOrder(payment, session)
    yield* confirmOnPage(gateway, session.redirectUrl)
    return yield* confirmOrder(order)
  }
  return yield* payWithBankCard(payment, session, cardInfo, saveCard)
}

export function* payWithApplePay(payment: Payment, { checkoutcomToken }: Pressed<typeof checkoutApplePay>) {
  const { amount, gateway } = payment
  if (gateway === 'hyperpay') {
    const { sessionId, ...session } = yield* openSession(payment)
    const units = convertMoney(amount, yield* select(getCountry))
    return yield* payInModule(payment, { sessionId, ...session }, () => submitApplePayTransaction(sessionId, units))
  }
  // The customer has paid in the sheet already: the token stands for it, and one request does the rest.
  if (gateway === 'checkoutcom' && checkoutcomToken) {
    return yield* placePaidOrder(
      payment,
      { token: checkoutcomToken, savePaymentMethod: false },
      {
        name: 'applepay-session-error',
        message: paymentError('default'),
        report: getReportText('sentryOrderCreateError', { amount, paymentGateway: gateway }),
      },
    )
  }
  throw new PaymentFailure({})
}

export function* payWithStcPay(payment: Payment, { walletMobile }: Pressed<typeof checkoutStcPay>) {
  const session = yield* openSession(payment)
  // No other gateway can charge this wallet.
  if (payment.gateway !== 'hyperpay') throw new PaymentFailure({})
  const units = convertMoney(payment.amount)
  return yield* payInModule(payment, session, () => submitStcPayTransaction(session.sessionId, units, walletMobile))
}
