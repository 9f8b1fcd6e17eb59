export type TransactionResult = {
  status: 'pending' | 'completed' | 'cancelled' | 'unpermitted'
  /** The transaction's id at the gateway. */
  checkoutId?: string
  /** The bank's page, when the payment waits for it. */
  redirectUrl?: string
}

/** `checkoutID` is the payment session; amounts are in whole currency units. */
export type NewCardTransaction = {
  checkoutID: string
  paymentBrand: string
  holderName: string
  cardNumber: string
  expiryMonth: string
  /** Four digits. */
  expiryYear: string
  cvv: string
}

export type SavedCardTransaction = { checkoutID: string; paymentBrand: string; tokenID: string; cvv?: string }

export type ApplePayTransaction = {
  checkoutID: string
  merchantId: string
  currencyCode: string
  countryCode: string
  amount: number
  merchantLabel: string
}

export type StcPayTransaction = ApplePayTransaction & {
  paymentBrand: 'STC_PAY'
  walletMobile: string
  paymentMode: 'mobile'
}

export type ApplePayRequest = {
  merchantId: string
  currencyCode: string
  countryCode: string
  amount: string
  merchantLabel: string
}

export type HyperPay = {
  isApplePayAvailable: () => Promise<boolean>
  submitTransaction: (card: NewCardTransaction) => Promise<TransactionResult>
  submitTokenizedTransaction: (card: SavedCardTransaction) => Promise<TransactionResult>
  submitApplePayTransaction: (payment: ApplePayTransaction) => Promise<TransactionResult>
  submitStcPayTransaction: (payment: StcPayTransaction) => Promise<TransactionResult>
}

export type ApplePay = {
  canMakePayments: () => Promise<boolean>
  /** The payment data as JSON text. A refusal carries a `code`. */
  makePaymentRequest: (request: ApplePayRequest) => Promise<string>
}
