import type { CardInput, PaymentCard, PaymentGateway } from '../types/checkout'

type Gateway = {
  /** A card can be stored there without a payment. */
  storesCardsAlone: boolean
  /** The cards that were stored before it came are lost. */
  hasLostCards: boolean
  /** It never sees a card, only what the card service gives for it. */
  takesTokens: boolean
  /** Where the customer pays with Apple Pay: in its module once there is an order, or before that in Apple's own sheet. */
  applePay?: 'module' | 'sheet'
}

/** What each gateway does its own way. The road of a payment through them stands in `workflows/payment/roads.ts`. */
export const gateways: Record<PaymentGateway, Gateway> = {
  mastercard: { storesCardsAlone: true, hasLostCards: false, takesTokens: false },
  hyperpay: { storesCardsAlone: false, hasLostCards: true, takesTokens: false, applePay: 'module' },
  checkoutcom: { storesCardsAlone: false, hasLostCards: false, takesTokens: true, applePay: 'sheet' },
}

/** Of what the server names. One that this app doesn't know can't be paid through. */
export const findGateway = (name: PaymentGateway | undefined) => (name && name in gateways ? name : undefined)

/** Only a stored card has a token of its own. */
export const isSavedCard = (card: CardInput): card is Extract<CardInput, PaymentCard> =>
  'paymentToken' in card && !!card.paymentToken

/** What the bank's page says at its end. Whatever isn't the first means that the customer has not confirmed. */
export const PROCESS_3DS_SUCCESS = '3DS_PROCESS_SUCCESS'
export const PROCESS_3DS_FAIL = '3DS_PROCESS_FAIL'

/** Whether the bank lets a card pay, said before any page. */
export const Check3DSResult = { PROCEED: 'PROCEED', DO_NOT_PROCEED: 'DO_NOT_PROCEED' } as const
