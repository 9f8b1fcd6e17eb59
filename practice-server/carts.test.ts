/*
 * Plays group orders through the server's routes, with Sara as host and Omar as guest. meet opens
 * the shared cart and returns the paths that the tests build on, addItem puts a dish into a
 * basket, and listCarts shows what a customer still sees. Each test has its own world, but within
 * a test the steps build on one another, so their order matters.
 */
import type { PaymentSession } from '../app/types/checkout'
import type { CartItem, GroupCart, IndividualBasket } from '../app/types/groupOrders'
import type { PlacedOrder } from '../app/types/orders'
import { servePractice } from './testing'

const openWorld = servePractice()
type Ask = ReturnType<typeof openWorld>

const SARA = 501
const OMAR = 502
/**
 * Tests spread this and override the branch, as the last two do.
 */
const cart = { deliveryMethod: 'pickup', branchId: 11 }

const listCarts = async (ask: Ask, customer: number) => (await ask<GroupCart[]>('GET /v1/carts', { customer })).body

/** Sara's cart with Omar in it. */
async function meet(ask: Ask) {
  // A guest joins with nonSequentialId, while the other cart routes used here take id.
  const { body: hosted } = await ask<GroupCart>('POST /v1/carts', { customer: SARA, body: { cart } })
  const joining = { customer: OMAR, body: { guestName: 'Omar' } }
  const { body: guest } = await ask<IndividualBasket>(`POST /v1/carts/${hosted.nonSequentialId}/baskets`, joining)
  const path = `/v1/carts/${hosted.id}`
  // hosted was answered before Omar joined, so its first basket is Sara's. In later lists hers
  // comes last.
  return {
    path,
    code: hosted.nonSequentialId,
    own: `${path}/baskets/${hosted.baskets[0]?.id}`,
    guest: `${path}/baskets/${guest.id}`,
  }
}

/**
 * Adding takes client_id and product_id, whereas changing an item takes clientId and productId.
 * The quantity is 2 unless more says otherwise.
 */
const addItem = (ask: Ask, customer: number, basket: string, product_id: string, more = {}) =>
  ask<CartItem>(`POST ${basket}/items`, {
    customer,
    body: {
      item: { client_id: `item-${product_id}`, product_id, quantity: 2, choices: [], comboChoices: [], ...more },
    },
  })

test('two customers fill one cart, the host pays, and it leaves both lists', async () => {
  const ask = openWorld()
  // Each returned function gives the pushes that arrived since this call, so it has to stand
  // before the steps to be counted.
  const [sarasPushes, omarsPushes] = [await ask.pushes(SARA), await ask.pushes(OMAR)]
  const { path, own, guest } = await meet(ask)
  expect(await sarasPushes()).toHaveLength(1)

  const choices = [{ optionId: 31, choiceId: 312 }]
  // Two burgers at 1500, each with cheese for 150: 2 × 1650 = 3300.
  const added = await addItem(ask, OMAR, guest, '101', { choices })
  expect(added.body).toMatchObject({
    total: 3300,
    product: { id: 101, name: 'Classic Burger', tarven_identifier: 101 },
    choices: [{ ...choices[0], receiptName: { en: 'Cheese', ar: 'جبنة' } }],
  })
  await addItem(ask, SARA, own, '130')
  // The change replaces the whole item: the empty choices take the cheese off, which leaves 1 ×
  // 1500.
  const change = { productId: 101, quantity: 1, clientId: 'item-101', choices: [], comboChoices: [] }
  await ask(`PUT ${guest}/items/item-101`, { customer: OMAR, body: { item: change } })
  // Not even the host may add to a guest's basket, and the refusal reads as if the basket didn't
  // exist.
  expect((await addItem(ask, SARA, guest, '130')).status).toBe(404)
  // Sara hears of Omar's joining, his dish and his change; Omar hears of Sara's dish. Neither
  // hears of their own steps, and the refused one tells nobody.
  expect([(await sarasPushes()).length, (await omarsPushes()).length]).toEqual([3, 1])

  const [shared] = await listCarts(ask, SARA)
  expect(shared).toMatchObject({
    baskets: [
      { userId: OMAR, guestName: 'Omar', items: [{ quantity: 1, total: 1500 }] },
      { userId: SARA, items: [{ quantity: 2, total: 1200 }] },
    ],
  })

  await ask(`POST ${guest}/confirmation`, { customer: OMAR })
  const checkingOut = { customer: SARA, body: { confirmation: { deliveryMethod: 'pickup' } } }
  expect((await ask(`POST ${path}/confirmation`, checkingOut)).status).toBe(200)
  // Once the host has confirmed, a guest can neither take back the confirmation nor add a dish.
  expect((await ask(`DELETE ${guest}/confirmation`, { customer: OMAR })).status).toBe(422)
  expect((await addItem(ask, OMAR, guest, '170')).status).toBe(422)

  // 2700 is the sum of both baskets, 1500 and 1200.
  const { body: session } = await ask<PaymentSession>('POST /v1/payment/sessions', {
    customer: SARA,
    body: { session: { amount: 2700, payment_gateway: 'hyperpay' } },
  })
  const order = {
    items: [
      { productId: 101, quantity: 1 },
      { productId: 130, quantity: 2 },
    ],
    cartID: shared?.id,
    type: 'pickup',
    restaurantId: '11',
    paymentSessionId: session.session_id,
    merchantTransactionId: session.merchant_transaction_id,
  }
  const draft = await ask<PlacedOrder>('POST /v1/orders', { customer: SARA, body: { order } })
  expect(draft.body).toMatchObject({ cartId: shared?.id, cartGroupOrder: true })
  // The order exists but isn't paid, so the cart must still be listed.
  expect(await listCarts(ask, OMAR)).toHaveLength(1)

  // With this setting the module settles the session at once, without a card or a page of the
  // bank.
  await ask('PATCH /practice/settings', { body: { hyperpay: 'completed' } })
  await ask('POST /practice/hyperpay', { body: { operation: 'submitTransaction', checkoutID: session.session_id } })
  expect([await listCarts(ask, SARA), await listCarts(ask, OMAR)]).toEqual([[], []])
  // The cart has left the lists, yet a member can still open it by its id with both baskets in it.
  expect(await ask(`GET ${path}`, { customer: OMAR })).toMatchObject({ status: 200, body: { baskets: [{}, {}] } })
})

test('a dish that is added twice by one request and its repeat is there once', async () => {
  const ask = openWorld()
  const { own } = await meet(ask)
  const { body } = await addItem(ask, SARA, own, '101')
  // The repeat carries the same client_id, so it must return the first item, with the same id and
  // quantity, instead of a second one.
  expect(await addItem(ask, SARA, own, '101')).toMatchObject({ status: 200, body })
  const [shared] = await listCarts(ask, SARA)
  expect(shared?.baskets.at(-1)?.items).toEqual([body])
})

test('a guest may leave with or without the basket, the host may end it all', async () => {
  const ask = openWorld()
  const { path, code, guest } = await meet(ask)
  // Release takes Omar off the cart but leaves his basket to Sara, hence still two baskets.
  await ask(`POST ${guest}/release`, { customer: OMAR })
  expect(await listCarts(ask, OMAR)).toEqual([])
  expect((await listCarts(ask, SARA))[0]?.baskets).toHaveLength(2)

  // Here the host removes the basket that the guest left behind.
  await ask(`DELETE ${guest}`, { customer: SARA })
  expect((await listCarts(ask, SARA))[0]?.baskets).toHaveLength(1)

  const joining = { customer: OMAR, body: { guestName: 'Omar' } }
  await ask(`POST /v1/carts/${code}/baskets`, joining)
  // Omar has joined again and is a member, but ending the cart is the host's right; for him the
  // route answers 404.
  expect((await ask(`POST ${path}/cancellation`, { customer: OMAR })).status).toBe(404)
  // Opened only now, so that the pushes of the earlier steps don't count.
  const sarasPushes = await ask.pushes(SARA)
  await ask(`POST ${path}/cancellation`, { customer: SARA })
  expect(await sarasPushes()).toHaveLength(1)
  expect(await listCarts(ask, OMAR)).toEqual([])
  // The code must stop working with the cart, or a guest could join one that has ended.
  expect(await ask(`POST /v1/carts/${code}/baskets`, joining)).toMatchObject({
    status: 404,
    body: { errors: ['Group order not found'] },
  })
})

test('a cart takes its new place wrapped and bare', async () => {
  const ask = openWorld()
  const { path } = await meet(ask)
  const delivery = { deliveryMethod: 'home_delivery', latitude: 24.71, longitude: 46.67 }
  const moved = await ask<GroupCart>(`PUT ${path}`, { customer: SARA, body: delivery })
  expect(moved.body).toMatchObject(delivery)
  // Branch 11 must not linger beside the coordinates once the cart is for delivery.
  expect(moved.body.branchId).toBeUndefined()
  // Here the app uses its own word.
  const confirmation = { deliveryMethod: 'delivery' }
  expect((await ask(`POST ${path}/confirmation`, { customer: SARA, body: { confirmation } })).status).toBe(200)
  expect((await ask(`PUT ${path}`, { customer: SARA, body: { cart: { ...cart, branchId: 12 } } })).body).toMatchObject({
    deliveryMethod: 'pickup',
    branchId: 12,
  })
})

// Branch, quantity and expected estimate. The quantity alone turns the order of branch 13 from
// normal into super_bulk, and branch 18 gives no estimate however often it is asked.
test.each([
  [13, 2, { orderType: 'normal', waitingTimeStart: 12, waitingTimeEnd: 20 }],
  [13, 60, { orderType: 'super_bulk', waitingTimeSuperBulk: 90 }],
  [18, 2, undefined],
])('the kitchen of branch %i answers the third question about %i items', async (branchId, quantity, estimate) => {
  const ask = openWorld()
  const items = [{ productId: 130, quantity, clientId: 'one', choices: [], comboChoices: [] }]
  // A cart for one customer: it gets estimates like a shared one, but the list at the end must not
  // show it.
  const body = { cart: { ...cart, branchId, groupOrder: false }, items }
  const { id, cartEpt } = (await ask<GroupCart>('POST /v1/carts', { customer: SARA, body })).body
  const fetchEstimate = async () => (await ask<GroupCart>(`GET /v1/carts/${id}`, { customer: SARA })).body.cartEpt
  // The answer to the creation and the first two fetches carry no estimate. The awaits in the
  // array run one after another, so the fetch below is the third.
  expect([cartEpt, await fetchEstimate(), await fetchEstimate()]).toEqual([undefined, undefined, undefined])
  expect(await fetchEstimate()).toEqual(estimate)
  expect(await listCarts(ask, SARA)).toEqual([])
})
