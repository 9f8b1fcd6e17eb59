import { call, put, select } from 'typed-redux-saga'
import { getFullURL } from '../../api/addresses'
import { apiEndpoints } from '../../api/endpoints'
import { submitApplePayTransaction, submitHyperPayTransaction, submitStcPayTransaction } from '../../api/paymentModules'
import { navigate } from '../../platform/navigation'
import type { TransactionResult } from '../../platform/payment.types'
import { getTotalsFromBasket } from '../../selectors/checkout'
import { getCountry } from '../../selectors/countries'
import {
  applepayCheckoutStart,
  checkoutEnds,
  hyperpayCheckoutStart,
  set3dsData,
  setPaymentGateway,
  stcPayCheckoutStart,
} from '../../state/checkout'
import { clearError } from '../../state/errors'
import { doCreateOrderDone, setDraftOrder } from '../../state/orders'
import type { RootState } from '../../state/rootReducer'
import { convertMoney } from '../../utils/money'
import { completePaidOrder, handlePlacedDraftOrder } from './draftOrders'
import {
  failPayment,
  getReportText,
  guardPayment,
  paymentError,
  setErrorAndAbort,
  toError,
  type PaymentText,
} from './failures'
import { fetchPaymentGatewayAsync, renewPaymentGateway } from './gateways'
import { watchLatest } from '../watch'

// Payments that run in the phone's module of the gateway: a card, or one of the two wallets.

type Road = {
  /** What the statistics call a payment without an order, one that the gateway refuses, and a fault of the module. */
  failures: { draft: string; result: string; module: string }
  report: PaymentText
  /** Whether the bank's page decides. */
  hasPage: boolean
  /** For the customer whose wallet can't be used. */
  unpermitted?: PaymentText
}

const card: Road = {
  failures: {
    draft: 'hyperpay-no-draft-order',
    result: 'hyperpay-invalid-session',
    module: 'hyperpay-native-modules-error',
  },
  report: 'sentrySubmitHyperPayTransactionFailed',
  hasPage: true,
}

const applePay: Road = {
  failures: {
    draft: 'applepay-no-draft-order',
    result: 'hyperpay-invalid-applepay-session',
    module: 'applepay-native-modules-error',
  },
  report: 'sentrySubmitApplepayTransactionFailed',
  hasPage: false,
  unpermitted: 'applePayUnavailable',
}

const stcPay: Road = {
  failures: {
    draft: 'stcpay-no-draft-order',
    result: 'hyperpay-invalid-stcpay-session',
    module: 'stcpay-native-modules-error',
  },
  report: 'sentrySubmitStcPayTransactionFailed',
  hasPage: true,
  unpermitted: 'stcPayUnavailable',
}

/** The page of a finished payment only says whether the money has arrived. */
function getPage({ status, redirectUrl }: TransactionResult, sessionId: string) {
  if (status === 'completed') return getFullURL(apiEndpoints.paymentStatus(sessionId).url)
  return status === 'pending' ? redirectUrl : undefined
}

/** The customer has closed the wallet's sheet, which is no failure. */
function* forgetPayment() {
  yield* put(clearError())
  yield* put(doCreateOrderDone())
  yield* put(setDraftOrder(undefined))
}

type Submit = () => Promise<TransactionResult | undefined>

function* payInModule(sessionId: string, { failures, report, hasPage, unpermitted }: Road, submit: Submit) {
  if (!(yield* handlePlacedDraftOrder(failures.draft))) return
  let result: TransactionResult | undefined
  try {
    result = yield* call(submit)
  } catch (failure) {
    yield* failPayment(failures.module, { report: toError(failure) })
    return
  }
  const page = hasPage && result && getPage(result, sessionId)
  if (page) {
    yield* put(set3dsData(result?.checkoutId ?? '', page))
    navigate('ThreeDSecure')
  } else if (result?.status === 'completed') {
    yield* completePaidOrder()
  } else if (result?.status === 'cancelled' && unpermitted) {
    yield* forgetPayment()
  } else {
    const isUnpermitted = result?.status === 'unpermitted' && unpermitted
    yield* failPayment(failures.result, {
      message: paymentError(isUnpermitted || 'default'),
      report: getReportText(report, result),
    })
  }
}

function* handleHyperpayCheckout({ payload: { sessionId, cardInfo } }: ReturnType<typeof hyperpayCheckoutStart>) {
  if (cardInfo.cardNumber) yield* payInModule(sessionId, card, () => submitHyperPayTransaction(sessionId, cardInfo))
  else yield* setErrorAndAbort()
}

const getTotal = (state: RootState) => getTotalsFromBasket(state)?.total

function* handleHyperPayApplePayCheckout({ payload: { sessionId } }: ReturnType<typeof applepayCheckoutStart>) {
  const amount = convertMoney(yield* select(getTotal), yield* select(getCountry))
  yield* payInModule(sessionId, applePay, () => submitApplePayTransaction(sessionId, amount))
}

function* handleHyperPayStcPayCheckout({
  payload: { sessionId, walletMobile },
}: ReturnType<typeof stcPayCheckoutStart>) {
  const amount = convertMoney(yield* select(getTotal))
  yield* payInModule(sessionId, stcPay, () => submitStcPayTransaction(sessionId, amount, walletMobile))
}

export function* hyperpayWorkflow() {
  yield* watchLatest(hyperpayCheckoutStart, guardPayment(handleHyperpayCheckout))
  yield* watchLatest(applepayCheckoutStart, guardPayment(handleHyperPayApplePayCheckout))
  yield* watchLatest(stcPayCheckoutStart, guardPayment(handleHyperPayStcPayCheckout))
  yield* watchLatest(setPaymentGateway, fetchPaymentGatewayAsync)
  yield* watchLatest(checkoutEnds, renewPaymentGateway)
}
