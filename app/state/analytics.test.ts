import * as analytics from './analytics'

test('the analytics service takes every event name', () => {
  const names = Object.values(analytics)
    .flatMap(value =>
      typeof value === 'object' ? Object.values(value) : typeof value === 'function' ? value.type : value,
    )
    .filter(name => name.startsWith('qz_'))
  expect(names.length).toBeGreaterThan(60)
  expect(names.filter(name => !/^\w{1,40}$/.test(name))).toEqual([])
})

test('an event without details has no payload at all', () => {
  expect(analytics.analyticsPaymentAddCard()).toStrictEqual({ type: 'PAYMENT_ADD_CARD' })
  expect(analytics.viewGroupOrderInvoice(7)).toEqual({ type: 'qz_view_group_order_receipt', payload: 7 })
})
