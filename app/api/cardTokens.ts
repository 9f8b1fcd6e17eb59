import { useMutation } from '@tanstack/react-query'
import { settings } from '../platform/settings'
import type { NewCard } from '../types/checkout'
import { SECOND } from '../utils/durations'
import { getMethod, getWorkflowHeaders } from './client'
import { apiEndpoints } from './endpoints'

/** The card service has a key of its own: neither the app's nor the customer's goes there. */
async function createToken(type: 'card' | 'cvv' | 'applepay', content: object) {
  const headers = { ...getWorkflowHeaders(), Authorization: settings.FRAMES_PUBLIC_KEY }
  const { url } = apiEndpoints.createCheckoutTokens
  const answer = await getMethod('POST')<{ token?: unknown }>(url, { type, ...content }, { headers })
  if (typeof answer.token !== 'string') throw new Error('The card service gave no token')
  return { token: answer.token }
}

/** For a card that was typed in. Its number goes nowhere else. */
export async function createCardToken({ cardholderName, cardNumber, expiresMonth, expiresYear, cvv }: NewCard) {
  const { token } = await createToken('card', {
    number: cardNumber,
    expiry_month: Number(expiresMonth),
    expiry_year: 2000 + Number(expiresYear),
    name: cardholderName,
    cvv,
  })
  return token
}

// The cache forgets a card soon after its form has gone. Not at once: until the answer is there it would look again without
// a pause, and keep the phone busy.
const gcTime = SECOND

/** For the security code of a stored card. */
export const useCreateCVVToken = () =>
  useMutation({ gcTime, mutationFn: (cvv: string) => createToken('cvv', { token_data: { cvv } }) })

/** For the payment data that the phone's wallet gave. */
export const useExchangeApplePayTokenMutation = () =>
  useMutation({ gcTime, mutationFn: (data: object) => createToken('applepay', { token_data: data }) })
