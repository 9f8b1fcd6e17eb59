import type { ApplePay, HyperPay, TransactionResult } from './payment.types'
import { settings } from './settings'

/** The practice server plays the gateways' modules, so that each outcome can be tried. */
async function ask(path: string, body: object): Promise<unknown> {
  const answer = await fetch(`${settings.API_HOST}/practice/${path}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', Authorization: `Bearer ${settings.API_TOKEN}` },
    body: JSON.stringify(body),
  })
  const content = (await answer.json()) as { code?: string; message?: string }
  if (!answer.ok) throw Object.assign(new Error(content.message ?? 'The payment module failed'), { code: content.code })
  return content
}

const submit = (operation: keyof HyperPay) => (transaction: object) =>
  ask('hyperpay', { operation, ...transaction }) as Promise<TransactionResult>

export const hyperPay: HyperPay | null = {
  isApplePayAvailable: async () => true,
  submitTransaction: submit('submitTransaction'),
  submitTokenizedTransaction: submit('submitTokenizedTransaction'),
  submitApplePayTransaction: submit('submitApplePayTransaction'),
  submitStcPayTransaction: submit('submitStcPayTransaction'),
}

export const applePay: ApplePay | null = {
  canMakePayments: async () => true,
  makePaymentRequest: async request => {
    const { paymentData } = (await ask('apple_pay', request)) as { paymentData: object }
    return JSON.stringify(paymentData)
  },
}
