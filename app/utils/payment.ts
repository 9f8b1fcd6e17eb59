import type { PaymentBrand, PaymentGateway } from '../types/checkout'

export const PAYMENT_GATEWAY = {
  masterCard: 'mastercard',
  hyperPay: 'hyperpay',
  checkoutcom: 'checkoutcom',
} as const satisfies Record<string, PaymentGateway>

export const PAYMENT_BRAND = {
  applePay: 'APPLE_PAY',
  stcPay: 'STC_PAY',
  card: 'CARD',
} as const satisfies Record<string, PaymentBrand>
