import type { Action } from '@reduxjs/toolkit'
import { put, select } from 'typed-redux-saga'
import { apiEndpoints } from '../../api/endpoints'
import { makeCustomerCall } from '../../api/makeApiCall'
import { isInternationalOrdersEnabled } from '../../selectors/configuration'
import { getCountry } from '../../selectors/countries'
import { getCoordinatesForDefaultLocation } from '../../selectors/location'
import { setPaymentGateway, setPaymentGatewayInfoDone, setPaymentGatewayInfoStart } from '../../state/checkout'
import { doCreateOrderDone } from '../../state/orders'
import { isFailure } from '../../utils/failures'

/** Asks which gateway serves which kind of payment. Without a good answer the last one holds. */
export function* fetchPaymentGatewayAsync() {
  yield* put(setPaymentGatewayInfoStart())
  const place = (yield* select(isInternationalOrdersEnabled))
    ? { country: yield* select(getCountry), location: yield* select(getCoordinatesForDefaultLocation) }
    : {}
  const answer = yield* makeCustomerCall(apiEndpoints.getPaymentGateway(place))
  if (answer && !isFailure(answer) && answer.card) {
    const { isApplePayEnabled, card, applePay, stcPay } = answer
    yield* put(setPaymentGatewayInfoDone({ isApplePayEnabled, card, applePay, stcPay }))
  } else {
    yield* put(setPaymentGatewayInfoDone({}))
  }
}

/** After a failure the server may have chosen another gateway, and the screens ask only when they open. */
export function* renewPaymentGateway(action: Action) {
  const isPaid = doCreateOrderDone.match(action) && action.payload
  if (!isPaid) yield* put(setPaymentGateway())
}
