import { doCreateOrderDone } from './orders'
import {
  addPaymentMethod,
  addPaymentMethodError,
  paymentMethodsState,
  setWhichPaymentMethod,
  updateGatewayMessageViewed,
} from './paymentMethods'

test('the notice about the gateway is seen once, the kind of payment holds for one order', () => {
  const paid = [updateGatewayMessageViewed(), setWhichPaymentMethod('CARD'), doCreateOrderDone()]
  const after = paid.reduce(paymentMethodsState, paymentMethodsState.getInitialState())
  expect(after).toEqual({ loading: false, errors: [], viewedCheckoutcomGatewayAlertMessage: true })
})

test('a new attempt to add a card clears the errors of the last one', () => {
  const refused = paymentMethodsState(undefined, addPaymentMethodError(['Expired']))
  expect(refused).toMatchObject({ loading: false, errors: ['Expired'] })
  const entered = { cardholderName: 'Mona', cardNumber: '5123', expiresMonth: '01', expiresYear: '39', cvv: '100' }
  expect(paymentMethodsState(refused, addPaymentMethod(entered))).toMatchObject({ loading: true, errors: [] })
})
