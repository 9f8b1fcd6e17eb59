import { z } from 'zod'
import { readBody, type Api } from './requests'
import type { SessionCard } from './world'

/** What the bank makes of a card that isn't in this table: it asks the customer on a page. */
const oddCards: Record<string, 'refused' | 'fails' | 'needsNoPage'> = {
  '4000000000000002': 'refused',
  '4000000000000119': 'fails',
  '4000000000000127': 'needsNoPage',
}
const ordinaryCards = ['4111111111111111', '5123450000000008', '5888450000000003']

export const behaviourOf = (card?: SessionCard) => oddCards[card?.number ?? ''] ?? 'asks'

/** The service knows no worlds: it is reached with the merchant's public key alone. */
const cards = new Map<string, SessionCard>()
let tokens = 0

/** The card behind a token. One that was never made here still tells its test card by its digits: "tok_1111_1". */
export function cardOfToken(token: string): SessionCard | undefined {
  const digits = token.match(/^tok_(\d{4})_/)?.[1]
  if (cards.has(token) || !digits) return cards.get(token)
  const known = [...ordinaryCards, ...Object.keys(oddCards)].find(number => number.endsWith(digits))
  return { number: known ?? `400000000000${digits}`, nameOnCard: 'CARD HOLDER', expiryDate: '12/30' }
}

const twoDigits = z.union([z.number(), z.string()]).transform(value => String(value).padStart(2, '0').slice(-2))

const tokenRequest = z.discriminatedUnion('type', [
  z.object({ type: z.literal('cvv'), token_data: z.object({ cvv: z.string().regex(/^\d{3,4}$/) }) }),
  z.object({ type: z.literal('applepay'), token_data: z.record(z.string(), z.unknown()) }),
  z.object({
    type: z.literal('card'),
    number: z.string().regex(/^\d{12,19}$/),
    expiry_month: twoDigits,
    expiry_year: twoDigits,
    name: z.string().optional(),
    cvv: z.string().regex(/^\d{3,4}$/),
  }),
])

export function cardTokens(app: Api) {
  app.post('/card-service/tokens', c => {
    const request = readBody(c, tokenRequest)
    tokens++
    if (request.type !== 'card') return c.json({ token: `tok_${request.type}_${tokens}` })
    const { number, name = '', expiry_month, expiry_year } = request
    const token = `tok_${number.slice(-4)}_${tokens}`
    cards.set(token, { number, nameOnCard: name, expiryDate: `${expiry_month}/${expiry_year}` })
    return c.json({ token })
  })
}
