import { set3dsData, setPaymentGatewayInfoDone } from '../state/checkout'
import { setWhichPaymentMethod, updateGatewayMessageViewed } from '../state/paymentMethods'
import { stateAfter } from '../testing/state'
import {
  getCurrentPaymentGateway,
  getThreeDSecurePageData,
  showAddCardButton,
  showGatewayAlertMessage,
} from './checkout'

const gateways = setPaymentGatewayInfoDone({ card: 'checkoutcom', applePay: 'mastercard', stcPay: 'hyperpay' })

test('the gateway is that of the kind of payment that runs', () => {
  expect(getCurrentPaymentGateway(stateAfter(gateways))).toBe('hyperpay')
  const found = (['CARD', 'APPLE_PAY', 'STC_PAY'] as const).map(brand =>
    getCurrentPaymentGateway(stateAfter(gateways, setWhichPaymentMethod(brand))),
  )
  expect(found).toEqual(['checkoutcom', 'mastercard', 'hyperpay'])
})

test.each([
  ['', undefined],
  ['http://bank.example/page', { uri: 'http://bank.example/page' }],
  ['<html>bank</html>', { html: '<html>bank</html>' }],
])("the bank's page %s", (page, expected) => {
  const state = stateAfter(setPaymentGatewayInfoDone({ card: 'mastercard' }), set3dsData('1', page))
  expect(getThreeDSecurePageData(state)).toEqual(expected)
})

test.each(['hyperpay', 'mastercard', 'checkoutcom'] as const)('stored cards with %s', card => {
  const state = stateAfter(setPaymentGatewayInfoDone({ card }))
  expect(showAddCardButton(state)).toBe(card === 'mastercard')
  expect(showGatewayAlertMessage(state)).toBe(card === 'hyperpay')
  expect(showGatewayAlertMessage(stateAfter(setPaymentGatewayInfoDone({ card }), updateGatewayMessageViewed()))).toBe(
    false,
  )
})
