import type { CardInput, PaymentCard } from '../types/checkout'

/** Only a stored card has a token of its own. */
export const isSavedCard = (card: CardInput): card is Extract<CardInput, PaymentCard> =>
  'paymentToken' in card && !!card.paymentToken

/** What the bank's page says at its end. Whatever isn't the first means that the customer has not confirmed. */
export const PROCESS_3DS_SUCCESS = '3DS_PROCESS_SUCCESS'
export const PROCESS_3DS_FAIL = '3DS_PROCESS_FAIL'

/** Whether the bank lets a card pay, said before any page. */
export const Check3DSResult = { PROCEED: 'PROCEED', DO_NOT_PROCEED: 'DO_NOT_PROCEED' } as const
