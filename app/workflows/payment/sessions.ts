import { put, select, take } from 'typed-redux-saga'
import { apiEndpoints } from '../../api/endpoints'
import { makeCustomerCall } from '../../api/makeApiCall'
import { QUERY_KEYS, queryClient } from '../../api/queryClient'
import { getCurrentPaymentGateway, isPaymentGatewayLoading } from '../../selectors/checkout'
import { isInternationalOrdersEnabled } from '../../selectors/configuration'
import { getCountry } from '../../selectors/countries'
import { getCoordinatesForDefaultLocation } from '../../selectors/location'
import {
  setPaymentGatewayInfoDone,
  setPaymentMerchantTransactionId,
  setPaymentSessionID,
  startCheckout,
} from '../../state/checkout'
import { clearError, saveError } from '../../state/errors'
import { savePaymentMethod, setWhichPaymentMethod } from '../../state/paymentMethods'
import type { PaymentBrand, PaymentGateway } from '../../types/checkout'
import { isFailure } from '../../utils/failures'
import { handleCreateBasket } from '../basketPrice'
import { failPayment, getReportText, paymentError, setErrorAndAbort, type PaymentText } from './failures'

/**
 * How every payment begins: the basket gets its price anew, the payment screen is covered. Gives the gateway of this kind
 * of payment, or nothing when there is nothing to pay.
 */
export function* startPayment(brand: PaymentBrand, payment: { amount: number | undefined; saveCard?: boolean }) {
  if (!payment.amount) {
    yield* setErrorAndAbort({ message: paymentError('invalidTotal'), report: getReportText('invalidTotal', payment) })
    return undefined
  }
  if (!(yield* handleCreateBasket())) return undefined
  yield* put(startCheckout())
  yield* put(setWhichPaymentMethod(brand))
  // A quick press would meet the gateway that stands in until the server has named the right one.
  if (yield* select(isPaymentGatewayLoading)) yield* take(setPaymentGatewayInfoDone)
  return yield* select(getCurrentPaymentGateway)
}

type NewSession = {
  /** That of card payments unless said. */
  createSessionUrl?: typeof apiEndpoints.createPaymentSession
  amount: number | undefined
  saveCard: boolean
  /** Of a stored card; null for a wallet. */
  paymentToken?: string | null
  /** Of a wallet. */
  paymentBrand?: PaymentBrand
  paymentGateway: PaymentGateway
  checkoutcomToken?: string
  checkoutcomPaymentToken?: string
  three_ds2?: 'android' | 'ios'
}

function getSessionFields({ amount, saveCard, paymentToken, paymentBrand, paymentGateway, ...more }: NewSession) {
  if (paymentGateway === 'checkoutcom') {
    return {
      amount,
      save_payment_method: saveCard,
      payment_gateway: paymentGateway,
      token: more.checkoutcomToken,
      payment_token: more.checkoutcomPaymentToken || paymentToken || undefined,
      payment_brand: paymentBrand,
    }
  }
  return {
    amount,
    payment_token: paymentToken,
    save_payment_method: saveCard,
    payment_gateway: paymentBrand === 'STC_PAY' ? undefined : paymentGateway,
    payment_brand: paymentBrand,
    three_ds2: more.three_ds2,
  }
}

/** With several countries the server must know in which one the customer pays. */
function* getPlace() {
  if (!(yield* select(isInternationalOrdersEnabled))) return undefined
  const country = yield* select(getCountry)
  return country ? { country } : yield* select(getCoordinatesForDefaultLocation)
}

/** Opens a session at the gateway. Nothing comes back when the server refuses, or names another gateway. */
export function* handleCreateSession(session: NewSession) {
  const body = { session: getSessionFields(session), ...(yield* getPlace()) }
  const answer = yield* makeCustomerCall(session.createSessionUrl ?? apiEndpoints.createPaymentSession, body)
  if (!answer || isFailure(answer) || !answer.session_id || answer.payment_gateway !== session.paymentGateway)
    return undefined
  yield* put(setPaymentSessionID(answer.session_id))
  if (answer.merchant_transaction_id) yield* put(setPaymentMerchantTransactionId(answer.merchant_transaction_id))
  return { sessionId: answer.session_id, redirectUrl: answer.redirect_link }
}

/** Tells of a session that was refused. */
export const failSession = (report: PaymentText, { amount, paymentGateway }: NewSession) =>
  failPayment('create-session-error', { report: getReportText(report, { amount, paymentGateway, createError: true }) })

/** Has the server store the card that the session carries. */
export const requestCardStorage = (payment_session_id: string) =>
  makeCustomerCall(apiEndpoints.savePaymentMethod, { payment_method: { payment_session_id } })

/** The lists of stored cards on the screens lack the new one. */
export const refreshCards = () => queryClient.invalidateQueries({ queryKey: [QUERY_KEYS.LIST_ALL_CARDS] })

/** Whatever comes of it, the payment goes on. */
export function* savePaymentCard(sessionId: string) {
  yield* put(clearError())
  const answer = yield* requestCardStorage(sessionId)
  if (isFailure(answer)) yield* put(saveError(answer))
  else if (answer) {
    yield* put(savePaymentMethod(answer))
    void refreshCards()
  }
}
