import creditCardType from 'credit-card-type'
import type { NewCard, PaymentGateway } from '../types/checkout'

// Heavy for the first load: code that runs at start imports this file only when somebody pays.

/** The first six digits of the Saudi debit cards. Many stand in the ranges of the international brands, too. */
const MADA_PREFIXES = [
  400861, 401757, 407197, 407395, 409201, 410685, 417633, 419593, 422817, 422818, 422819, 428331, 428671, 428672,
  428673, 431361, 432328, 434107, 439954, 440533, 440647, 440795, 445564, 446393, 446404, 446672, 455036, 455708,
  457865, 458456, 462220, 468540, 468541, 468542, 468543, 483010, 483011, 483012, 484783, 486094, 486095, 486096,
  489317, 489318, 489319, 493428, 504300, 508160, 513213, 520058, 521076, 524130, 524514, 529415, 529741, 530060,
  530906, 531095, 531196, 532013, 535825, 535989, 536023, 537767, 539931, 543085, 543357, 549760, 554180, 557606,
  558848, 585265, 588845, 588846, 588847, 588848, 588849, 588850, 588851, 588982, 588983, 589005, 589206, 604906,
  605141, 636120, 968201, 968202, 968203, 968204, 968205, 968206, 968207, 968208, 968209, 968210, 968211,
]

const DEFAULT_GAPS = [4, 8, 12]

creditCardType.addCard({
  niceType: 'MADA',
  type: 'mada',
  patterns: MADA_PREFIXES,
  gaps: DEFAULT_GAPS,
  lengths: [13, 16, 19],
  code: { name: 'CVV', size: 3 },
})
creditCardType.changeOrder('mada', 0)

/** The brand of a card; the first digits are enough, so a masked number will do. */
export const cardType = (cardNumber = '') => creditCardType(cardNumber)[0]

type CardType = NonNullable<ReturnType<typeof cardType>>

const hyperPayNames: Record<string, string> = {
  mastercard: 'master',
  'american-express': 'amex',
  'diners-club': 'diners',
}

export const getHyperPayCardType = ({ type }: CardType) => hyperPayNames[type] ?? type

/** The brand as the gateway names it. */
export function getCardType(cardNumber: string, gateway: PaymentGateway) {
  const type = cardType(cardNumber)
  if (!type) throw new Error('The card is of no known brand')
  return (gateway === 'hyperpay' ? getHyperPayCardType(type) : type.type).toUpperCase()
}

/** Puts the digits into the groups in which they stand on the card. */
export function maskCardNumber(cardNumber = '') {
  const gaps = cardType(cardNumber)?.gaps ?? DEFAULT_GAPS
  return Array.from(cardNumber, (digit, position) => (gaps.includes(position) ? ` ${digit}` : digit)).join('')
}

export const sanitizeCardInfo = <Card extends NewCard>(card: Card): Card => ({
  ...card,
  cardholderName: card.cardholderName.trim(),
})
