import { z } from 'zod'
import type { PaymentSession } from '../app/types/checkout'
import { bankPage, pageAddress } from './bankPages'
import { behaviourOf } from './cardTokens'
import { countryAt, countryField } from './geography'
import { findById, notFound, ok, readBody, refuse, requireCustomer, type Api } from './requests'
import { texts } from './seed/texts'
import { cardAnswer, gatewayField, keepCard, openSession, requireSession, settle } from './sessions'

const sessionRequest = z.object({
  session: z.object({
    // Absent where a card is only kept for later.
    amount: z.number().int().nonnegative().default(0),
    save_payment_method: z.boolean().nullish(),
    payment_gateway: gatewayField.optional(),
    payment_token: z.string().nullish(),
    token: z.string().nullish(),
  }),
  country: countryField.optional(),
  latitude: z.number().optional(),
  longitude: z.number().optional(),
})

const keptCard = z.object({ payment_method: z.object({ payment_session_id: z.string() }) })
const checkRequest = z.object({ sessionId: z.string(), amount: z.number().int().nonnegative() })

export function payments(api: Api) {
  api.get('/v2/payment_gateway', c => {
    requireCustomer(c)
    return c.json(c.var.world.settings.gateways)
  })

  for (const [path, brand] of [
    ['/v1/payment/sessions', 'card'],
    ['/v1/payment/sessions/apple_pay', 'applePay'],
    ['/v1/payment/sessions/stc_pay', 'stcPay'],
  ] as const) {
    api.post(path, c => {
      const { world } = c.var
      const customer = requireCustomer(c)
      const { session: asked, country, latitude, longitude } = readBody(c, sessionRequest)
      const gateway = asked.payment_gateway ?? world.settings.gateways[brand] ?? 'hyperpay'
      const { token, payment_token: paymentToken } = asked
      if (gateway === 'checkoutcom' && !token && !paymentToken) refuse(422, { errors: [texts.cardDeclined] })
      const point = latitude !== undefined && longitude !== undefined ? { latitude, longitude } : undefined
      const session = openSession(world, customer, {
        amount: asked.amount,
        country: country ?? countryAt(point),
        gateway,
        savesCard: asked.save_payment_method ?? false,
        token,
        paymentToken,
      })
      const answer: PaymentSession = {
        session_id: session.id,
        merchant_transaction_id: `mtx-${world.sessions.length}`,
        payment_gateway: gateway,
        ...(gateway === 'checkoutcom' && brand === 'card' && { redirect_link: pageAddress(c, session) }),
      }
      return c.json(answer)
    })
  }

  api.get('/v1/payment_methods', c => c.json(requireCustomer(c).cards.map(cardAnswer)))

  api.post('/v1/payment_methods', c => {
    const customer = requireCustomer(c)
    const { payment_method } = readBody(c, keptCard)
    return c.json(cardAnswer(keepCard(c.var.world, customer, requireSession(c, payment_method.payment_session_id))))
  })

  api.delete('/v1/payment_methods/:id', c => {
    const customer = requireCustomer(c)
    const card = findById(customer.cards, c.req.param('id'))
    customer.cards = customer.cards.filter(other => other !== card)
    return c.json(ok)
  })

  api.post('/v1/payment/3d_secure/check', c => {
    const session = requireSession(c, readBody(c, checkRequest).sessionId)
    // The payment shows `message`.
    if (!session.card) refuse(422, { message: texts.cardDeclined, errors: [texts.cardDeclined] })
    const id = c.var.world.nextIds.check++
    session.checks.push({ id, fetches: 0 })
    return c.json({ id })
  })

  api.get('/v1/three_d_secure_check_statuses/:id', c => {
    const { world } = c.var
    const customer = requireCustomer(c)
    const id = Number(c.req.param('id'))
    const session = world.sessions.find(({ checks }) => checks.some(check => check.id === id))
    const check = session?.checks.find(check => check.id === id)
    if (!session || !check || session.customerId !== customer.id) return notFound()

    check.fetches++
    if (check.fetches < world.settings.checkFetches) return c.json({ isComplete: false })
    const behaviour = behaviourOf(session.card)
    if (behaviour !== 'asks') settle(world, session, behaviour === 'needsNoPage')
    return c.json({
      isComplete: true,
      '3dSecureId': `3ds-${id}`,
      gatewayRecommendation: behaviour === 'fails' ? 'DO_NOT_PROCEED' : 'PROCEED',
      ...(behaviour === 'asks' && { html: bankPage(c, session) }),
    })
  })
}
