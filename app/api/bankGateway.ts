import { settings } from '../platform/settings'
import type { CardInput } from '../types/checkout'
import { isSavedCard } from '../utils/payment'
import { getMethod } from './client'
import { put, type ApiEndpoint } from './endpoints'
import { path } from './urls'

// Where the bank itself takes the cards, their data goes from the phone straight to its gateway, never to our server.

const GATEWAY_VERSION = 49

export const getMastercardApiURL = (url: string) =>
  `${settings.MASTERCARD_GATEWAY_URL}/api/rest/version/${GATEWAY_VERSION}/merchant/${settings.MASTERCARD_MERCHANT_ID}/${url}`

/** Gives whether the bank agrees. Its refusal ends here: it may repeat the whole card. */
async function makeMastercardApiCall({ method, url }: ApiEndpoint, body: object, sessionId: string) {
  const credential = btoa(`merchant.${settings.MASTERCARD_MERCHANT_ID}:${sessionId}`)
  const headers = { Authorization: `Basic ${credential}`, 'Content-Type': 'application/json' }
  return getMethod(method)(getMastercardApiURL(url), body, { headers }).then(
    () => true,
    () => false,
  )
}

const updatePayer = (sessionId: string, sourceOfFunds: object) =>
  makeMastercardApiCall(
    put(path`session/${sessionId}`),
    { apiOperation: 'UPDATE_PAYER_DATA', sourceOfFunds },
    sessionId,
  )

/** Attaches the card to the payment session and gives whether the bank has taken it. */
export async function updatePaymentSession(card: CardInput, sessionId: string) {
  if (isSavedCard(card)) {
    const isKnown = await updatePayer(sessionId, { token: card.paymentToken })
    return isKnown && updatePayer(sessionId, { provided: { card: { securityCode: card.cvv } } })
  }
  const { cardholderName, cardNumber, cvv, expiresMonth, expiresYear } = card
  const expiry = { month: expiresMonth, year: expiresYear }
  return updatePayer(sessionId, {
    provided: {
      card: { nameOnCard: cardholderName, number: cardNumber.replace(/\s/g, ''), securityCode: cvv, expiry },
    },
  })
}
