import { z } from 'zod'
import type { PaymentCard, PaymentGateway } from '../app/types/checkout'
import type { CountryCode } from '../app/types/countries'
import { gateways } from '../app/utils/gateways'
import { behaviourOf, cardOfToken } from './cardTokens'
import { endCart } from './carts'
import { isOver, releaseDraft, runOrders } from './orderLife'
import { findById, notFound, refuse, requireCustomer, type Call } from './requests'
import { texts } from './seed/texts'
import type { Customer, StoredOrder, StoredSession, World } from './world'

export const gatewayField = z.enum(Object.keys(gateways) as PaymentGateway[])

type NewSession = {
  amount: number
  country: CountryCode
  gateway: PaymentGateway
  savesCard: boolean
  /** Of the token service, for a card typed in. */
  token?: string | null
  /** Of a saved card. */
  paymentToken?: string | null
}

export function openSession(world: World, customer: Customer, { token, paymentToken, ...session }: NewSession) {
  const saved = paymentToken ? findSavedCard(customer, paymentToken) : undefined
  const card = saved ? sessionCard(saved) : token ? cardOfToken(token) : undefined
  if (behaviourOf(card) === 'refused') refuse(422, { errors: [texts.cardDeclined] })
  const opened: StoredSession = {
    ...session,
    id: `ses_${world.name}_${world.nextIds.session++}`,
    customerId: customer.id,
    card,
    savedCardId: saved?.id,
    token: token ?? undefined,
    state: 'open',
    checks: [],
  }
  world.sessions.push(opened)
  return opened
}

type SavedCard = Customer['cards'][number]

export const findSavedCard = (customer: Customer, paymentToken: string): SavedCard =>
  customer.cards.find(card => card.paymentToken === paymentToken) ?? refuse(422, { errors: [texts.cardDeclined] })

export const sessionCard = ({ number, nameOnCard, expiryDate }: SavedCard) => ({ number, nameOnCard, expiryDate })

export const cardAnswer = ({ number, ...card }: SavedCard): PaymentCard => card

/** Saves the session's card, once however often it is asked. */
export function keepCard(world: World, customer: Customer, session: StoredSession) {
  const kept = customer.cards.find(({ id }) => id === session.savedCardId)
  if (kept) return kept
  const { number, nameOnCard, expiryDate } = session.card ?? refuse(422, { errors: [texts.cardDeclined] })
  const id = world.nextIds.card++
  const card: SavedCard = {
    id,
    cardNumber: `${number.slice(0, 6)}******${number.slice(-4)}`,
    number,
    nameOnCard,
    expiryDate,
    paymentToken: `ptk-${id}`,
    requireSecurityCode: false,
  }
  customer.cards.push(card)
  session.savedCardId = id
  return card
}

/**
 * A paid order begins to live, and the group cart that it was made of leaves its members' lists. It stays when the card
 * will be declined: the host pays again.
 */
export function completeOrder(world: World, order: StoredOrder) {
  releaseDraft(world, order)
  const cart = world.carts.find(({ id }) => id === order.cartId)
  if (cart?.groupOrder && !cart.ended && world.settings.payment !== 'declined') endCart(world, cart)
}

/** Takes the bank's word on a payment, the first one only, and tells whether it is paid. */
export function settle(world: World, session: StoredSession, isConfirmed: boolean) {
  runOrders(world)
  if (session.state !== 'open') return session.state === 'paid'
  const order = world.orders.find(({ sessionId }) => sessionId === session.id)
  // Only a bank card is paid before there is an order; and nobody pays for one that was given up meanwhile.
  const canPay = order ? !isOver(world, order) : session.gateway === 'mastercard'
  session.state = isConfirmed && canPay ? 'paid' : 'refused'
  if (session.state === 'refused') return false
  if (session.savesCard && session.card) keepCard(world, findById(world.customers, session.customerId), session)
  if (order) completeOrder(world, order)
  return true
}

export const findSession = (c: Call, id: string | undefined) =>
  c.var.world.sessions.find(session => session.id === id) ?? notFound()

/** A session of the customer who asks. */
export function requireSession(c: Call, id: string | undefined) {
  const session = findSession(c, id)
  return session.customerId === requireCustomer(c).id ? session : notFound()
}
