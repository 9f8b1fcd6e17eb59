import { call, delay, put, select } from 'typed-redux-saga'
import { updatePaymentSession } from '../../api/bankGateway'
import { apiEndpoints } from '../../api/endpoints'
import { HttpFailure } from '../../api/http'
import { makeCustomerCall, sendApiCall } from '../../api/makeApiCall'
import { getCurrentLocale } from '../../i18n/locale'
import { navigate } from '../../platform/navigation'
import { isUserAuthenticated } from '../../selectors/session'
import { set3dsData } from '../../state/checkout'
import { doCreateOrder } from '../../state/orders'
import type { CardInput, PaymentGateway } from '../../types/checkout'
import { isAccountFailure, isFailure } from '../../utils/failures'
import { Check3DSResult } from '../../utils/payment'
import { REDACTED, failPayment, getReportText, paymentError, type PaymentText } from './failures'
import { savePaymentCard } from './sessions'

// Before the bank lets a card pay, it may want the customer on a page of its own. The server asks it; we ask the server.

const POLLS = 7
const POLL_INTERVAL = 5000

/** What the bank refuses is told in the phone's language. */
export const bankError = (name: PaymentText) => paymentError(name, { locale: getCurrentLocale() })

function getRefusal(failure: unknown) {
  const answer = failure instanceof HttpFailure ? failure.response.data : undefined
  return isAccountFailure(answer) && typeof answer.message === 'string' ? answer.message : undefined
}

/** Waits for the end of a running check. Nothing comes back when it fails or takes too long. */
function* pollCheck(checkId: number | string) {
  for (let poll = 0; poll < POLLS; poll++) {
    yield* delay(POLL_INTERVAL)
    const status = yield* makeCustomerCall(apiEndpoints.getCheck3dsStatusAsync(checkId))
    if (!status || isFailure(status)) return undefined
    if (status.isComplete && status['3dSecureId'] && status.gatewayRecommendation) return status
  }
  return undefined
}

/** Gives the end of the check, or why the server refused to make one. */
function* check3DS(sessionId: string, amount: number | undefined) {
  const headers = { 'TARVEN-Auth-Token': yield* select(isUserAuthenticated) }
  const check = yield* sendApiCall(apiEndpoints.check3dsEnrollment, { sessionId, amount }, { headers })
  if (check && 'failure' in check) return { error: getRefusal(check.failure) }
  return { result: check?.answer?.id ? yield* pollCheck(check.answer.id) : undefined }
}

/** Leads to the bank's page, or to the order where the bank needs none. */
function* check3dsEnrollment(sessionId: string, amount: number | undefined) {
  const { result, error } = yield* check3DS(sessionId, amount)
  if (result?.gatewayRecommendation !== Check3DSResult.PROCEED) {
    const details = { amount, sessionId: REDACTED, result: result?.gatewayRecommendation, error }
    yield* failPayment('mastercard-3ds-should-proceed', {
      message: error || bankError('threeDSecureFailed'),
      report: getReportText('sentryMastercardUpdateSessionError', details),
    })
  } else if (result.html) {
    yield* put(set3dsData(result['3dSecureId'] ?? '', result.html))
    navigate('ThreeDSecure')
  } else {
    yield* put(doCreateOrder())
  }
}

type BankPayment = { cardInfo: CardInput; amount: number | undefined; saveCard: boolean }
type Session = { sessionId: string; paymentGateway: PaymentGateway }

/** Pays where the bank itself takes the card. */
export function* payWithBankCard({ cardInfo, amount, saveCard }: BankPayment, { sessionId, paymentGateway }: Session) {
  if (!(yield* call(updatePaymentSession, cardInfo, sessionId))) {
    const details = { amount, sessionId: REDACTED, paymentGateway }
    yield* failPayment('update-session-error', {
      message: bankError('default'),
      report: getReportText('sentryMastercardUpdateSessionError', details),
    })
    return
  }
  if (saveCard) yield* savePaymentCard(sessionId)
  yield* check3dsEnrollment(sessionId, amount)
}
