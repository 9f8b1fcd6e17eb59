import { delay, put, race, select, spawn, take } from 'typed-redux-saga'
import { apiEndpoints } from '../api/endpoints'
import { makeCustomerCall } from '../api/makeApiCall'
import { outdateMenus } from '../api/queryClient'
import { translate } from '../i18n/translate'
import { close, getOpenRoutes } from '../platform/navigation'
import { getCheckoutBasketParams } from '../selectors/orderRequests'
import { doCreateBasket, doCreateBasketDone, doCreateBasketError, doCreateBasketStart } from '../state/basket'
import { doListProducts, doSetProducts } from '../state/catalogue'
import { getDiscountsAction } from '../state/discounts'
import { doFetchProducts } from '../state/menus'
import { setSmsOtpFlow } from '../state/navigation'
import { resetSmsVerification } from '../state/session'
import type { ApiError } from '../types/failures'
import { getReadableText, isAnswerLost, isFailure, processError } from '../utils/failures'
import { refreshMenuOfPlace } from './location/branches'
import { guardPayment, paymentError } from './payment/failures'
import { renewUser } from './session/account'
import { checkSmsOtpFlow } from './session/smsCode'
import { safely, watchLatest } from './watch'

/** How the server says that the telephone must be confirmed before anything is paid. */
const FORBIDDEN = 'Forbidden'

/** Has the server price the basket, before every payment anew. Gives whether there is a price. */
export function* handleCreateBasket() {
  const body = yield* select(getCheckoutBasketParams)
  // A position beside it changes with every step of the customer; only that of a delivery has a price.
  const pricedFor = JSON.stringify(body.basket.deliveryMethod === 'home_delivery' ? body : body.basket)
  yield* put(doCreateBasketStart(pricedFor))
  if (body.basket.items.length === 0) {
    yield* put(doCreateBasketError(paymentError('invalidTotal')))
    return false
  }
  const answer = yield* makeCustomerCall(apiEndpoints.createBasket, body)
  if (answer === undefined) return false
  // Without a total there is nothing to pay, and the page would wait for it for ever.
  if (!isFailure(answer) && answer.totals) {
    yield* put(doCreateBasketDone(answer, pricedFor))
    return true
  }
  // A refusal is about what is in the basket: its last price doesn't hold any more.
  if (!isAnswerLost(answer)) {
    void outdateMenus()
    yield* put(doCreateBasketStart())
  }
  yield* handleRefusedBasket(isFailure(answer) ? answer : processError())
  return false
}

/** In milliseconds: the customer still waits to read why nothing was paid. */
const PATIENCE = 20_000

/** After a refusal: perhaps the menu no longer sells what stands in the basket, whose rows then say so. */
export function* recheckBasket() {
  yield* put(doListProducts())
  yield* race([take(doSetProducts), delay(PATIENCE)])
}

function* handleRefusedBasket({ error, errors }: ApiError) {
  yield* put(doFetchProducts(true))
  // A discount that has ended would be asked for, and refused, each time.
  yield* put(getDiscountsAction())
  yield* recheckBasket()

  const reason = error ?? errors
  if (reason === FORBIDDEN) {
    // Perhaps it was changed on another phone: the next screen names the number that waits for its code.
    yield* renewUser()
    yield* put(resetSmsVerification())
    const shown = getOpenRoutes().at(-1)
    close('Payment', 'PayWithCard')
    // Whoever is elsewhere by now is asked on the next way to the payment.
    if (shown !== 'Payment' && shown !== 'PayWithCard') return
    yield* put(setSmsOtpFlow({ backAction: 'checkout', successAction: 'checkout' }))
    yield* checkSmsOtpFlow({ hardRedirect: true })
    return
  }
  yield* put(doCreateBasketError(getReadableText(reason) || translate('generalErrors.somethingWentWrong')))
  // The payment doesn't wait for it.
  yield* spawn(safely(refreshMenuOfPlace))
}

export function* basketWorkflow() {
  yield* watchLatest(doCreateBasket, guardPayment(handleCreateBasket))
}
