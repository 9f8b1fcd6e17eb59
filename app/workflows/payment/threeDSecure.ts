import { put, select } from 'typed-redux-saga'
import { goBack } from '../../platform/navigation'
import { getCurrentPaymentGateway } from '../../selectors/checkout'
import { set3dsLoading, type set3dsWebViewMessage } from '../../state/checkout'
import { doCreateOrder } from '../../state/orders'
import type { PaymentGateway } from '../../types/checkout'
import { PROCESS_3DS_SUCCESS } from '../../utils/payment'
import { completePaidOrder } from './draftOrders'
import { failPayment, getReportText, paymentError, type PaymentText } from './failures'

type Outcome = {
  onSuccess: () => Generator
  /** For the statistics. */
  failure: string
  /** For the crash reporter, if it shall know. */
  report?: PaymentText
}

const handleResult = ({ onSuccess, failure, report }: Outcome) =>
  function* (message: string) {
    if (message === PROCESS_3DS_SUCCESS) {
      yield* put(set3dsLoading(true))
      yield* onSuccess()
      return
    }
    goBack()
    yield* failPayment(failure, {
      message: paymentError('threeDSecureFailed'),
      report: report ? getReportText(report, message) : null,
    })
  }

/** Only here is there no order yet. */
const handleMasterCard3DSResult = handleResult({
  *onSuccess() {
    yield* put(doCreateOrder())
  },
  failure: 'mastercard-3ds-failed',
  report: 'sentryMastercard3DSFailed',
})

const handleHyperPay3DSResult = handleResult({ onSuccess: completePaidOrder, failure: 'hyperpay-3ds-failed' })

const handleCheckoutCom3DSResult = handleResult({
  onSuccess: completePaidOrder,
  failure: 'checkoutcom-3ds-failed',
  report: 'sentryCheckoutcom3DSFailed',
})

const handlers: Record<PaymentGateway, (message: string) => Generator> = {
  mastercard: handleMasterCard3DSResult,
  hyperpay: handleHyperPay3DSResult,
  checkoutcom: handleCheckoutCom3DSResult,
}

/** The message of the bank's page goes to the gateway of the payment that runs. */
export function* handle3DSResult({ payload: message }: ReturnType<typeof set3dsWebViewMessage>) {
  yield* handlers[yield* select(getCurrentPaymentGateway)](message)
}
