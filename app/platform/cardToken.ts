import { settings } from './settings'

export type TypedCard = {
  /** Blanks between the digits don't matter. */
  number: string
  /** "05". */
  expiryMonth: string
  /** "31". */
  expiryYear: string
  name: string
  cvv: string
}

/** Exchanges a typed card for a token at the card service: its number goes nowhere else. Fails when the card is refused. */
export async function createCardToken({ number, expiryMonth, expiryYear, name, cvv }: TypedCard) {
  const answer = await fetch(`${settings.CHECKOUT_BASE_API_URL}/tokens`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', Authorization: settings.FRAMES_PUBLIC_KEY },
    body: JSON.stringify({
      type: 'card',
      number: number.replace(/\s/g, ''),
      expiry_month: Number(expiryMonth),
      expiry_year: 2000 + Number(expiryYear),
      name,
      cvv,
    }),
  })
  const { token } = (await answer.json()) as { token?: unknown }
  if (!answer.ok || typeof token !== 'string') throw new Error(`The card service answered ${answer.status}`)
  return token
}
