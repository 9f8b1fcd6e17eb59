import { call, put, select } from 'typed-redux-saga'
import { updatePaymentSession } from '../../api/bankGateway'
import { translate } from '../../i18n/translate'
import { getLocale } from '../../selectors/session'
import { fetchDataForPaymentScreen, setPaymentGateway } from '../../state/checkout'
import { addPaymentMethod, addPaymentMethodDone, addPaymentMethodError } from '../../state/paymentMethods'
import { getFailureTexts, getReadableText, isFailure, processError } from '../../utils/failures'
import { untilSessionEnds, watchLatest } from '../watch'
import { bankError } from './bankCards'
import { paymentError } from './failures'
import { handleCreateSession, refreshCards, requestCardStorage } from './sessions'

function* fetchDataForPaymentScreenAsync() {
  yield* put(setPaymentGateway())
}

/** Stores a card without a payment. Only the bank's own gateway can do that. */
function* handleAddCard({ payload: card, onSuccess }: ReturnType<typeof addPaymentMethod>) {
  const session = yield* handleCreateSession({ gateway: 'mastercard', amount: 0, saveCard: true })
  if (!session) {
    const locale = yield* select(getLocale)
    yield* put(addPaymentMethodError([paymentError('default', { locale })]))
    return
  }
  if (!(yield* call(updatePaymentSession, card, session.sessionId))) {
    yield* put(addPaymentMethodError([bankError('default')]))
    return
  }
  const answer = yield* requestCardStorage(session.sessionId)
  if (answer === undefined) return
  if (!answer || isFailure(answer)) {
    const texts = getFailureTexts(answer || processError())
    yield* put(addPaymentMethodError(getReadableText(texts) ? texts : [translate('generalErrors.somethingWentWrong')]))
    return
  }
  yield* put(addPaymentMethodDone(answer))
  void refreshCards()
  onSuccess?.()
}

export function* paymentMethodsWorkflow() {
  yield* watchLatest(addPaymentMethod, untilSessionEnds(handleAddCard))
  yield* watchLatest(fetchDataForPaymentScreen, fetchDataForPaymentScreenAsync)
}
