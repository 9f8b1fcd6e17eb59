import { useMutation } from '@tanstack/react-query'
import { settings } from '../platform/settings'
import { getMethod, getWorkflowHeaders } from './client'
import { apiEndpoints } from './endpoints'

/** The card service has a key of its own: neither the app's nor the customer's goes there. */
async function createToken(body: { type: 'cvv' | 'applepay'; token_data: object }) {
  const headers = { ...getWorkflowHeaders(), Authorization: settings.FRAMES_PUBLIC_KEY }
  const { url } = apiEndpoints.createCheckoutTokens
  return getMethod('POST')<{ token: string }>(url, body, { headers })
}

// What was paid with isn't kept once the form has gone.
const gcTime = 0

/** For the security code of a stored card. */
export const useCreateCVVToken = () =>
  useMutation({ gcTime, mutationFn: (cvv: string) => createToken({ type: 'cvv', token_data: { cvv } }) })

/** For the payment data that the phone's wallet gave. */
export const useExchangeApplePayTokenMutation = () =>
  useMutation({ gcTime, mutationFn: (data: object) => createToken({ type: 'applepay', token_data: data }) })
