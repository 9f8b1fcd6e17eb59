import { put, select } from 'typed-redux-saga'
import { apiEndpoints } from '../../api/endpoints'
import { makeCustomerCall } from '../../api/makeApiCall'
import { QUERY_KEYS, readAnew } from '../../api/queryClient'
import { getCheckingOut } from '../../selectors/checkout'
import { isInternationalOrdersEnabled } from '../../selectors/configuration'
import { getMoneyCountry } from '../../selectors/countries'
import { getCoordinatesForDefaultLocation } from '../../selectors/location'
import { setPaymentMerchantTransactionId, setPaymentSessionID } from '../../state/checkout'
import { clearError, saveError } from '../../state/errors'
import { savePaymentMethod } from '../../state/paymentMethods'
import type { PaymentBrand, PaymentGateway } from '../../types/checkout'
import type { CountryCode } from '../../types/countries'
import { isFailure } from '../../utils/failures'
import { PaymentFailure, getReportText, type PaymentText } from './failures'
import type { Payment, Session } from './placeOrder'

type NewSession = {
  amount: number
  gateway: PaymentGateway
  saveCard: boolean
  /** Of a stored card; null for a wallet. */
  paymentToken?: string | null
  checkoutcomToken?: string
  checkoutcomPaymentToken?: string
  three_ds2?: 'android' | 'ios'
  /** Of the price, where there is one. */
  country?: CountryCode
}

const requests = {
  CARD: { endpoint: apiEndpoints.createPaymentSession, report: 'sentryCreateSessionError' },
  APPLE_PAY: { endpoint: apiEndpoints.createApplePaySession, report: 'sentryApplePayCreateSessionError' },
  STC_PAY: { endpoint: apiEndpoints.createStcPaySession, report: 'sentryStcPayCreateSessionError' },
} satisfies Record<PaymentBrand, { endpoint: typeof apiEndpoints.createPaymentSession; report: PaymentText }>

type FieldsOf = (brand: PaymentBrand, session: NewSession) => object

const getGeneralFields: FieldsOf = (brand, { amount, paymentToken, saveCard, gateway, three_ds2 }) => ({
  amount,
  payment_token: paymentToken,
  save_payment_method: saveCard,
  payment_gateway: brand === 'STC_PAY' ? undefined : gateway,
  payment_brand: brand === 'CARD' ? undefined : brand,
  three_ds2,
})

/** How each gateway wants to hear of a payment. */
const sessionFields: Record<PaymentGateway, FieldsOf> = {
  mastercard: getGeneralFields,
  hyperpay: getGeneralFields,
  checkoutcom: (brand, { amount, paymentToken, saveCard, gateway, ...tokens }) => ({
    amount,
    save_payment_method: saveCard,
    payment_gateway: gateway,
    token: tokens.checkoutcomToken,
    payment_token: tokens.checkoutcomPaymentToken || paymentToken || undefined,
    payment_brand: brand === 'CARD' ? undefined : brand,
  }),
}

/** With several countries the server must know in which one the customer pays. */
function* getPlace(ofPrice: CountryCode | undefined) {
  if (!(yield* select(isInternationalOrdersEnabled))) return undefined
  const country = ofPrice ?? (yield* select(getMoneyCountry))
  return country ? { country } : yield* select(getCoordinatesForDefaultLocation)
}

/** Opens a session at the gateway. Nothing comes back when the server refuses, or names another gateway. */
export function* handleCreateSession(session: NewSession, brand: PaymentBrand = 'CARD') {
  const body = { session: sessionFields[session.gateway](brand, session), ...(yield* getPlace(session.country)) }
  const answer = yield* makeCustomerCall(requests[brand].endpoint, body)
  if (!answer || isFailure(answer) || !answer.session_id || answer.payment_gateway !== session.gateway) return undefined
  const { session_id: sessionId, merchant_transaction_id: merchantTransactionId, redirect_link: redirectUrl } = answer
  yield* put(setPaymentSessionID(sessionId))
  if (merchantTransactionId) yield* put(setPaymentMerchantTransactionId(merchantTransactionId))
  return { sessionId, merchantTransactionId, redirectUrl } satisfies Session
}

/** The session of a payment, which ends without one. */
export function* openSession(
  { amount, gateway, brand, country }: Payment,
  card: Omit<NewSession, 'amount' | 'gateway' | 'country'> = { saveCard: false, paymentToken: null },
) {
  const session = yield* handleCreateSession({ ...card, amount, gateway, country }, brand)
  if (session) return session
  const details = { amount, paymentGateway: gateway, createError: true }
  throw new PaymentFailure({ name: 'create-session-error', report: getReportText(requests[brand].report, details) })
}

/** Has the server store the card that the session carries. */
export const requestCardStorage = (payment_session_id: string) =>
  makeCustomerCall(apiEndpoints.savePaymentMethod, { payment_method: { payment_session_id } })

/** The lists of stored cards on the screens lack the new one. */
export const refreshCards = () => readAnew(QUERY_KEYS.LIST_ALL_CARDS)

/** Whatever comes of it, the payment goes on. Once that is over, nobody would know what a failure is about. */
export function* savePaymentCard(sessionId: string) {
  yield* put(clearError())
  const answer = yield* requestCardStorage(sessionId)
  if (isFailure(answer)) {
    if (yield* select(getCheckingOut)) yield* put(saveError(answer))
  } else if (answer) {
    yield* put(savePaymentMethod(answer))
    void refreshCards()
  }
}
