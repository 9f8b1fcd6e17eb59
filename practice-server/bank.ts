/*
 * Plays the two ways in which a card reaches a payment session. The gateway checks the card and
 * attaches it but settles nothing; the payment module attaches a card if one is sent and then also
 * picks the outcome. Both find the session by its id, keep the card on the session itself, and ask
 * behaviourOf what the bank makes of it. A pending outcome leads on to the bank's page, a
 * completed one is settled at once.
 */
import { z } from 'zod'
import { pageAddress } from './bankPages'
import { behaviourOf } from './cardTokens'
import { findById, readBody, refuse, type Api } from './requests'
import { texts } from './seed/texts'
import { findSavedCard, findSession, sessionCard, settle } from './sessions'

const code = z.string().regex(/^\d{3,4}$/)
const month = z.string().regex(/^\d\d$/)

/** A card typed in, a saved card by its token, or the security code of a saved card. */
const payerData = z.object({
  apiOperation: z.literal('UPDATE_PAYER_DATA'),
  sourceOfFunds: z.union([
    z.object({
      provided: z.object({
        card: z.object({
          nameOnCard: z.string().min(1),
          number: z.string().regex(/^\d{12,19}$/),
          securityCode: code,
          expiry: z.object({ month, year: month }),
        }),
      }),
    }),
    z.object({ token: z.string() }),
    z.object({ provided: z.object({ card: z.strictObject({ securityCode: code.optional() }) }) }),
  ]),
})

/** The bank's own card gateway: the app attaches the card to the payment without the ordering server seeing it. */
export function cardGateway(app: Api) {
  app.put('/bank/api/rest/version/49/merchant/:merchantId/session/:sessionId', c => {
    const { merchantId, sessionId } = c.req.param()
    // Basic credentials with the session id as password: merchant M1 and session S1 give the text
    // merchant.M1:S1 before encoding.
    const credentials = Buffer.from(`merchant.${merchantId}:${sessionId}`).toString('base64')
    if (c.req.header('Authorization') !== `Basic ${credentials}`) refuse(401, { error: 'Unknown merchant or session' })
    // The customer's token is no business of the bank.
    if (c.req.header('TARVEN-Auth-Token')) refuse(400, { error: 'Unexpected header TARVEN-Auth-Token' })
    const session = findSession(c, sessionId)
    // Parsed here rather than by readBody, because this refusal is a 400 with a single error text.
    const body = payerData.safeParse(c.var.body)
    if (!body.success) return refuse(400, { error: 'These are no payer data' })

    // Three shapes can arrive. A bare security code matches neither branch below and leaves the
    // session's card as it was. The strict object in the schema keeps a card with a malformed
    // number from passing as such a bare code.
    const { sourceOfFunds } = body.data
    if ('token' in sourceOfFunds) {
      const saved = findSavedCard(findById(c.var.world.customers, session.customerId), sourceOfFunds.token)
      session.card = sessionCard(saved)
      session.savedCardId = saved.id
    } else if ('number' in sourceOfFunds.provided.card) {
      const { number, nameOnCard, expiry } = sourceOfFunds.provided.card
      session.card = { number, nameOnCard, expiryDate: `${expiry.month}/${expiry.year}` }
    }
    // Runs after the card is stored, so a refused card stays on the session until another replaces
    // it. A bare security code for a session without a card is declined here as well.
    if (!session.card || behaviourOf(session.card) === 'refused') refuse(400, { error: texts.cardDeclined })
    return c.json({ result: 'SUCCESS' })
  })
}

const transaction = z.object({
  operation: z.enum([
    'submitTransaction',
    'submitTokenizedTransaction',
    'submitApplePayTransaction',
    'submitStcPayTransaction',
  ]),
  checkoutID: z.string(),
  holderName: z.string().optional(),
  cardNumber: z.string().optional(),
  expiryMonth: z.string().optional(),
  expiryYear: z.string().optional(),
  tokenID: z.string().optional(),
})

/** Stand-ins of the phone's payment modules, so that their outcomes can be switched. */
export function paymentModules(app: Api) {
  app.post('/practice/hyperpay', c => {
    const { world } = c.var
    const { operation, checkoutID, tokenID, ...typed } = readBody(c, transaction)
    const session = findSession(c, checkoutID)
    // The token is looked up among the cards of the session's customer, since this route asks for
    // no sign-in of its own.
    if (tokenID) session.card = sessionCard(findSavedCard(findById(world.customers, session.customerId), tokenID))
    // Coming second, a typed card replaces a saved one if both are sent. Spaces in the number are
    // dropped, and the year 2030 is cut to 30 to fit the month/year form.
    if (typed.cardNumber) {
      const { cardNumber, holderName = '', expiryMonth, expiryYear } = typed
      session.card = {
        number: cardNumber.replace(/\s/g, ''),
        nameOnCard: holderName,
        expiryDate: `${expiryMonth}/${expiryYear?.slice(-2)}`,
      }
    }
    // A card that fails is still pending here, because its failure shows on the bank's page. An
    // ordinary card is pending too, except with Apple Pay, which completes without a page.
    const behaviour = behaviourOf(session.card)
    const usual = {
      refused: 'unpermitted',
      needsNoPage: 'completed',
      fails: 'pending',
      asks: operation === 'submitApplePayTransaction' ? 'completed' : 'pending',
    }
    // The world's setting wins over the card: with 'completed' even a refused card is paid.
    const status = world.settings.hyperpay ?? usual[behaviour]
    switch (status) {
      case 'pending':
        return c.json({ status, checkoutId: session.id, redirectUrl: pageAddress(c, session) })
      case 'completed':
        // A falsy answer from settle must not be reported as completed.
        if (!settle(world, session, true)) return refuse(500, { error: 'The payment is over' })
        return c.json({ status, checkoutId: session.id })
      case 'cancelled':
      case 'unpermitted':
        return c.json({ status })
      default:
        return refuse(500, { error: 'The payment module failed' })
    }
  })

  app.post('/practice/apple_pay', c => {
    // Among the settings only 'unpermitted' matters here; the others show their effect in the
    // transaction route above.
    if (c.var.world.settings.hyperpay === 'unpermitted') {
      return c.json({ code: 'apple_pay_unsupported', message: 'No card in the wallet can be used' }, 400)
    }
    return c.json({ paymentData: { version: 'EC_v1', data: 'practice' } })
  })
}
