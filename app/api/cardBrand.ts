/** What the payment module calls the brand of a card. The table of brands loads only when somebody pays. */
export const getCardBrand = async (cardNumber: string) =>
  (await import('../utils/cardTypes')).getCardType(cardNumber, 'hyperpay')
