import type { UnknownAction } from '@reduxjs/toolkit'
import { fireEvent, screen } from '@testing-library/react-native'
import { goBack, navigate } from '../../platform/navigation'
import { cancelCheckout, set3dsData, set3dsLoading, set3dsWebViewMessage, startCheckout } from '../../state/checkout'
import { clearAddPaymentMethod } from '../../state/paymentMethods'
import { openPayment } from '../../testing/openPayment'

jest.mock('../../api/askServer', () => ({ failWith: () => () => undefined, askServer: async () => [] }))

async function openPage(...before: UnknownAction[]) {
  const payment = await openPayment([startCheckout(), ...before, set3dsData('1', '<p>Your bank</p>')])
  await payment.go(() => navigate('ThreeDSecure'))
  const speak = (data: string) =>
    fireEvent(screen.getByLabelText('Verifying Payment'), 'message', { nativeEvent: { data } })
  return { ...payment, speak }
}

test('the page is heard once, and the payment goes on when it closes', async () => {
  const { speak, dispatched, go } = await openPage()
  speak('3DS_PROCESS_SUCCESS')
  speak('3DS_PROCESS_SUCCESS')
  speak('3DS_PROCESS_FAIL')
  await go(goBack)
  expect(dispatched(set3dsWebViewMessage).map(({ payload }) => payload)).toEqual(['3DS_PROCESS_SUCCESS'])
  expect(dispatched(cancelCheckout)).toHaveLength(0)
})

test('the payment goes on when it is known to be paid before the page has spoken', async () => {
  const { dispatched, go, store } = await openPage()
  await go(() => {
    store.dispatch(set3dsLoading(true))
    goBack()
  })
  expect(dispatched(cancelCheckout)).toHaveLength(0)
})

test.each([
  ['', []],
  [', also where a card was to be stored while the bank thought', [clearAddPaymentMethod()]],
])('the payment ends when the customer goes back%s', async (_, before) => {
  const { dispatched, go, routes, store } = await openPage(...before)
  await go(goBack)
  expect(dispatched(cancelCheckout)).toHaveLength(1)
  expect(store.getState().checkout.checkingOut).toBe(false)
  expect(routes()).toEqual(['Home', 'Payment'])
})
