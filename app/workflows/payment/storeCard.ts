import { call, put, select } from 'typed-redux-saga'
import { updatePaymentSession } from '../../api/bankGateway'
import { findSavedCard } from '../../api/cards'
import { translate } from '../../i18n/translate'
import { isLoadingPaymentMethod } from '../../selectors/checkout'
import { getLocale } from '../../selectors/session'
import { addPaymentMethod, addPaymentMethodDone, addPaymentMethodError } from '../../state/paymentMethods'
import type { NewCard } from '../../types/checkout'
import { getFailureTexts, getReadableText, isAnswerLost, isFailure, processError } from '../../utils/failures'
import { untilSessionEnds, watchLatest } from '../watch'
import { bankError } from './bankCards'
import { paymentError } from './failures'
import { handleCreateSession, refreshCards, requestCardStorage } from './sessions'

/** The lists are read anew first: in old ones a card that another phone has deleted would pass for stored. */
function* findStoredCard(card: NewCard) {
  yield* call(refreshCards)
  return findSavedCard(card)
}

/**
 * Stores a card without a payment. Only the bank's own gateway can do that. Gives the card, or why there is none; nothing
 * while the app must be upgraded.
 */
function* storeCard(card: NewCard) {
  const saved = yield* findStoredCard(card)
  if (saved) return saved
  const session = yield* handleCreateSession({ gateway: 'mastercard', amount: 0, saveCard: true })
  if (!session) return [paymentError('default', { locale: yield* select(getLocale) })]
  if (!(yield* call(updatePaymentSession, card, session.sessionId))) return [bankError('default')]
  const answer = yield* requestCardStorage(session.sessionId)
  if (answer === undefined || (answer && !isFailure(answer))) return answer
  const stored = isAnswerLost(answer) && (yield* findStoredCard(card))
  if (stored) return stored
  const texts = getFailureTexts(answer || processError())
  return getReadableText(texts) ? texts : [translate('generalErrors.somethingWentWrong')]
}

function* handleAddCard({ payload, onSuccess }: ReturnType<typeof addPaymentMethod>) {
  const stored = yield* storeCard(payload)
  if (!stored) return
  const isRefused = Array.isArray(stored)
  if (!isRefused) void refreshCards()
  // A customer who has left the form may be paying by now, and its end would end that payment, too.
  if (!(yield* select(isLoadingPaymentMethod))) return
  yield* put(isRefused ? addPaymentMethodError(stored) : addPaymentMethodDone(stored))
  if (!isRefused) onSuccess?.()
}

export function* paymentMethodsWorkflow() {
  yield* watchLatest(addPaymentMethod, untilSessionEnds(handleAddCard))
}
