import { translate } from '../i18n/translate'
import { device } from '../platform/device'
import { applePay, hyperPay } from '../platform/payment'
import type { ApplePayRequest } from '../platform/payment.types'
import { settings } from '../platform/settings'
import { getMoneyCountry } from '../selectors/countries'
import { getLocale } from '../selectors/session'
import { store } from '../state/store'
import type { CardInput, PaymentGateway } from '../types/checkout'
import { DEFAULT_COUNTRY, getCurrencyCodeForCountry } from '../utils/countries'
import { isSavedCard } from '../utils/payment'

// Payments that run in the phone's own modules. Amounts are in whole currency units.

const availability: Record<PaymentGateway, () => Promise<boolean> | boolean | undefined> = {
  hyperpay: () => hyperPay?.isApplePayAvailable(),
  checkoutcom: () => applePay?.canMakePayments(),
  mastercard: () => false,
}

/** Whether the phone can pay with Apple Pay over its gateway. In the browser the practice modules decide. */
export async function isApplePayAvailable(gateway: PaymentGateway) {
  if (device.platform === 'android') return false
  try {
    return (await availability[gateway]()) ?? false
  } catch {
    return false
  }
}

export const isStcPayAvailable = async () => device.platform === 'android'

/** Gives nothing where the module is missing. */
export async function submitHyperPayTransaction(checkoutID: string, card: CardInput) {
  // The table of brands is heavy: it loads only when somebody pays.
  const { getCardType } = await import('../utils/cardTypes')
  const paymentBrand = getCardType(card.cardNumber, 'hyperpay')
  if (isSavedCard(card)) {
    const { paymentToken: tokenID, cvv } = card
    return hyperPay?.submitTokenizedTransaction({ checkoutID, paymentBrand, tokenID, ...(cvv && { cvv }) })
  }
  return hyperPay?.submitTransaction({
    checkoutID,
    paymentBrand,
    holderName: card.cardholderName,
    cardNumber: card.cardNumber,
    expiryMonth: card.expiresMonth,
    expiryYear: `20${card.expiresYear}`,
    cvv: card.cvv,
  })
}

/** The seller's name on the payment sheet. */
const getMerchantLabel = () => translate('checkout.merchantLabel', { locale: getLocale(store.getState()) })

/** Nothing is asked of the wallet without an amount. */
export async function submitApplePayTransaction(
  checkoutID: string,
  amount: number,
  country = getMoneyCountry(store.getState()),
) {
  if (!amount) return undefined
  return hyperPay?.submitApplePayTransaction({
    checkoutID,
    merchantId: settings.APPLE_PAY_MERCHANT_ID,
    currencyCode: getCurrencyCodeForCountry(country),
    countryCode: country ?? DEFAULT_COUNTRY.countryCode,
    amount,
    merchantLabel: getMerchantLabel(),
  })
}

/** The wallet knows riyals alone, wherever the order is placed. */
export async function submitStcPayTransaction(checkoutID: string, amount: number, walletMobile: string) {
  if (!amount) return undefined
  return hyperPay?.submitStcPayTransaction({
    checkoutID,
    paymentBrand: 'STC_PAY',
    walletMobile,
    paymentMode: 'mobile',
    merchantId: settings.APPLE_PAY_MERCHANT_ID,
    currencyCode: 'SAR',
    countryCode: 'SA',
    merchantLabel: getMerchantLabel(),
    amount,
  })
}

/** Opens Apple's own sheet and gives the payment data as JSON text, to be exchanged for a token. */
export const createApplePaymentRequest = async (request: Omit<ApplePayRequest, 'merchantId'>) =>
  applePay?.makePaymentRequest({ merchantId: settings.CHECKOUT_APPLE_PAY_MERCHANT_ID, ...request })

/** Which form of the bank's check the phone can show; nothing stands for the older one. */
export function get3DS2(): 'android' | 'ios' | undefined {
  if (device.platform === 'android' && settings.ANDROID_THREE_DS_2 === 'true') return 'android'
  return device.platform === 'ios' && settings.IOS_THREE_DS_2 === 'true' ? 'ios' : undefined
}
