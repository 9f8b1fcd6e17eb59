import type { OrderDeliveryMethod, OrderItem, OrderStatus } from '../../app/types/orders'
import { endOrder, finish } from '../orderLife'
import { makeOrder } from '../orderRecord'
import { now, type StoredCart, type StoredOrder, type World } from '../world'
import { home } from './customers'

const DAY = 24 * 60 * 60

type Past = {
  id: number
  deliveryMethod: OrderDeliveryMethod
  items: OrderItem[]
  daysAgo: number
  branchId?: number
  createdAt?: number
  discounts?: { discount_id: number; discountable_id: number; discountable_quantity: number }[]
  changes?: Partial<StoredOrder>
}

const sarasOrders: Past[] = [
  {
    id: 900,
    deliveryMethod: 'pickup',
    items: [{ productId: 110, quantity: 2 }],
    daysAgo: 2,
    changes: { favorite: true, favoriteName: 'Favorite order 1' },
  },
  { id: 901, deliveryMethod: 'home_delivery', items: [{ productId: 110, quantity: 2 }], daysAgo: 3 },
  { id: 902, deliveryMethod: 'curbside', items: [{ productId: 105, quantity: 1 }], daysAgo: 4 },
  {
    id: 903,
    deliveryMethod: 'in_store_order',
    items: [
      { productId: 101, quantity: 1 },
      { productId: 130, quantity: 1 },
    ],
    daysAgo: 5,
  },
  {
    id: 904,
    deliveryMethod: 'online_drive_thru',
    branchId: 15,
    items: [{ productId: 105, quantity: 2 }],
    daysAgo: 6,
  },
  // With a variation and a breakfast dish, for ordering it again.
  {
    id: 905,
    deliveryMethod: 'pickup',
    items: [
      { productId: 102, quantity: 1 },
      { productId: 140, quantity: 1 },
      { productId: 130, quantity: 2 },
    ],
    daysAgo: 7,
  },
  // Every kind of row that a receipt can have.
  {
    id: 907,
    deliveryMethod: 'pickup',
    items: [
      { productId: 110, quantity: 3, choices: [{ optionId: 32, choiceId: 322 }] },
      {
        productId: 121,
        quantity: 1,
        comboChoices: [
          { productId: 131, quantity: 1, isUpselling: false },
          { productId: 130, quantity: 2, isUpselling: false },
          { productId: 132, quantity: 2, isUpselling: true },
        ],
      },
      { productId: 111, quantity: 1 },
    ],
    discounts: [{ discount_id: 1, discountable_id: 111, discountable_quantity: 1 }],
    daysAgo: 8,
  },
  {
    id: 908,
    deliveryMethod: 'pickup',
    items: [
      { productId: 130, quantity: 1 },
      { productId: 101, quantity: 2 },
    ],
    daysAgo: 9,
    changes: { cartId: 700, cartGroupOrder: true },
  },
  // Long ago at a round time, to check its e-invoice code by.
  { id: 906, deliveryMethod: 'pickup', items: [{ productId: 110, quantity: 1 }], daysAgo: 0, createdAt: 1700000000 },
]

/** What became of Huda's orders, by their age in days; all others ended well. */
const hudasEndings: Record<number, OrderStatus> = {
  2: 'Processing',
  3: 'Cancelled',
  4: 'Payment Refunded',
  5: 'Failed',
  6: 'Payment Failed',
  7: 'Payment Abandoned',
}
const channels: OrderDeliveryMethod[] = ['pickup', 'home_delivery', 'curbside', 'in_store_order', 'online_drive_thru']

const hudasOrders: Past[] = Array.from({ length: 25 }, (_, index) => {
  const deliveryMethod = channels[index % channels.length] ?? 'pickup'
  return {
    id: 945 - index,
    deliveryMethod,
    branchId: deliveryMethod === 'online_drive_thru' ? 15 : 11,
    items: [{ productId: 101, quantity: 1 }],
    daysAgo: index + 1,
  }
})

function makePast(world: World, customerId: number, past: Past, ending?: OrderStatus) {
  const { daysAgo, changes, branchId = 11, createdAt = now(world) - daysAgo * DAY, ...rest } = past
  const point = past.deliveryMethod === 'home_delivery' ? home : {}
  const order = makeOrder(world, { customerId, branchId, createdAt, pickupCode: '0482', ...point, ...rest })
  Object.assign(order, { still: true, reviewSubmitted: true }, changes)
  // Refunded is what was served before; the others never got that far.
  if (!ending || ending === 'Payment Refunded') finish(world, order)
  if (ending && ending !== order.status) endOrder(world, order, ending)
  return order
}

/** The group order behind 908: ordered long ago, and still readable. */
const groupCart: StoredCart = {
  id: 700,
  nonSequentialId: 'k3f9p',
  ownerId: 501,
  status: 'confirmed',
  groupOrder: true,
  deliveryMethod: 'pickup',
  branchId: 11,
  baskets: [
    {
      id: 800,
      cartId: 700,
      userId: 502,
      userFirstName: 'Omar',
      userLastName: 'Hassan',
      guestName: 'Omar',
      status: 'confirmed',
      items: [{ id: 850, clientId: '5f0c1d7e-8a42-4b8e-9a57-2f6f0f3f0850', productId: 101, quantity: 2 }],
    },
    {
      id: 799,
      cartId: 700,
      userId: 501,
      userFirstName: 'Sara',
      userLastName: 'Ali',
      status: 'in_progress',
      items: [{ id: 849, clientId: '5f0c1d7e-8a42-4b8e-9a57-2f6f0f3f0849', productId: 130, quantity: 1 }],
    },
  ],
  memberIds: [],
  ended: true,
  fetches: 0,
}

/** What the customers have ordered before the world began. */
export function addPastOrders(world: World) {
  world.carts.push(structuredClone(groupCart))
  world.orders.push(
    ...sarasOrders.map(past => makePast(world, 501, past)),
    ...hudasOrders.map(past => makePast(world, 507, past, hudasEndings[past.daysAgo])),
  )
  // This one came as text once, and receipts must bear it.
  const discounted = world.orders.find(({ id }) => id === 907)?.items.at(-1)
  if (discounted) discounted.discountAmount = String(discounted.discountAmount)
}
