import { makeOrder } from '../testing/orders'
import type { PaymentCard } from '../types/checkout'
import {
  cancelCheckout,
  checkout,
  checkoutWithCard,
  set3dsData,
  setPaymentErrors,
  setPaymentGatewayInfoDone,
  setPaymentGatewayInfoStart,
  setPaymentSessionID,
  startCheckout,
} from './checkout'
import { doCreateOrderDone } from './orders'
import { addPaymentMethodDone, addPaymentMethodError, clearAddPaymentMethod } from './paymentMethods'
import { invalidateSession, signOut } from './session'

const card: PaymentCard = {
  id: 1,
  cardNumber: '512345******2346',
  nameOnCard: 'Mona',
  expiryDate: '01/39',
  paymentToken: 'token',
  requireSecurityCode: false,
}
const gateways = { isApplePayEnabled: true, card: 'mastercard', applePay: 'checkoutcom', stcPay: 'hyperpay' } as const

const initial = checkout.getInitialState()
const running = [
  setPaymentGatewayInfoDone(gateways),
  startCheckout(),
  setPaymentSessionID('ses_1'),
  set3dsData('3ds', '<html>'),
].reduce(checkout, initial)

test.each<[string, Parameters<typeof checkout>[1], Partial<typeof initial>]>([
  ['a cancelled checkout', cancelCheckout(), gateways],
  ['a failed one', setPaymentErrors(['declined']), { ...gateways, errors: ['declined'] }],
  ['a placed order', doCreateOrderDone(makeOrder()), gateways],
  ['an order that was not placed', doCreateOrderDone(), gateways],
  ['an added card', addPaymentMethodDone(card), gateways],
  ['a refused card', addPaymentMethodError(['no']), gateways],
  ['a closed card form', clearAddPaymentMethod(), gateways],
  ['a refused token', invalidateSession(), gateways],
  ['a sign-out', signOut(), {}],
])('%s leaves nothing of the payment but its gateways', (_, action, after) => {
  expect(running).toMatchObject({ ...gateways, checkingOut: true, sessionId: 'ses_1', threeDSecureHtml: '<html>' })
  expect(checkout(running, action)).toEqual({ ...initial, ...after })
})

test.each([
  ['a gateway that is not named any more', { card: 'hyperpay', stcPay: undefined }, { card: 'hyperpay' }],
  ['an answer without gateways', {}, { card: 'mastercard', stcPay: 'hyperpay' }],
] as const)('%s', (_, answer, { card, ...others }) => {
  const loading = checkout(running, setPaymentGatewayInfoStart())
  const after = checkout(loading, setPaymentGatewayInfoDone(answer))
  expect(after).toEqual({ ...running, stcPay: undefined, ...others, card })
})

test('a card is kept only on request', () => {
  expect(checkoutWithCard(card, 5000).payload).toEqual({ cardInfo: card, amount: 5000, saveCard: false })
})
