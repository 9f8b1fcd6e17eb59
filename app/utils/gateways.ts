import type { PaymentGateway } from '../types/checkout'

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

/** What each gateway does its own way. How a payment goes through it stands in `workflows/payment/gateways.ts`. */
export const gateways: Record<PaymentGateway, Gateway> = {
  mastercard: { storesCardsAlone: true, hasLostCards: false, takesTokens: false },
  hyperpay: { storesCardsAlone: false, hasLostCards: true, takesTokens: false, applePay: 'module' },
  checkoutcom: { storesCardsAlone: false, hasLostCards: false, takesTokens: true, applePay: 'sheet' },
}

/** Serves whatever the server names no gateway for. */
export const DEFAULT_GATEWAY: PaymentGateway = 'hyperpay'

/** Of what the server names. One that this app doesn't know can't be paid through. */
export const findGateway = (name: PaymentGateway | undefined) => (name && name in gateways ? name : undefined)
