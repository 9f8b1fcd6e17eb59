import { z } from 'zod'
import type { OrderDeliveryMethod, OrderItem } from '../app/types/orders'
import { countryOfId } from './countries'
import { deliveryMethods, firstPart } from './orderLife'
import { priceBasket, type Place } from './pricing'
import { now, type StoredOrder, type World } from './world'

export const channelField = z.enum(deliveryMethods)

const SHORTEST_WAIT = 15

type NewOrder = {
  customerId: number
  deliveryMethod: OrderDeliveryMethod
  /** For a delivery the branch that cooks. */
  branchId: number
  items: OrderItem[]
  discounts?: Parameters<typeof priceBasket>[1]['discounts']
  /** The place whose prices hold, when it isn't the branch: a delivery has those of its area. */
  place?: Place
  latitude?: number
  longitude?: number
  createdAt?: number
  id?: number
  pickupCode?: string
}

/** A new order as the restaurant gets it, priced and with numbers of its own; the caller puts it into the world. */
export function makeOrder(world: World, order: NewOrder): StoredOrder {
  const {
    customerId,
    deliveryMethod,
    branchId,
    items,
    discounts,
    createdAt = now(world),
    id = world.nextIds.order++,
  } = order
  const place = order.place ?? { branchId }
  const { totals, fees, lines, itemsTotal } = priceBasket(world, { items, deliveryMethod, discounts, place })
  const branch = world.branches.find(({ id }) => id === branchId)
  const variations = new Set(world.products.flatMap(product => product.variations.map(({ productId }) => productId)))
  const tarvenIdentifier = String(100000 + id)
  return {
    id,
    tarvenIdentifier,
    customerId,
    status: 'Processing',
    deliveryMethod,
    countryCode: countryOfId(items[0]?.productId ?? 0),
    createdAt,
    pickupAt: createdAt + Math.max(SHORTEST_WAIT, branch?.estimatedWaitingTime ?? 0) * 60,
    pickupCode: order.pickupCode ?? String(world.nextIds.pickupCode++).padStart(4, '0'),
    url: `https://tarven.example/orders/${tarvenIdentifier}`,
    ...totals,
    itemsTotal,
    refundedAmount: 0,
    fees,
    items: lines.map(({ item, total, discount }) => ({
      ...item,
      total,
      discountAmount: Math.round(discount),
      variationId: variations.has(item.productId) ? item.productId : null,
    })),
    branchId,
    orderEpt: null,
    pickupEptState: null,
    ...firstPart(deliveryMethod),
    invoiceNumber: null,
    checkIdentifier: `C-${id}`,
    zatcaCode: null,
    posSettledTime: null,
    latitude: order.latitude ?? null,
    longitude: order.longitude ?? null,
    cartId: null,
    cartGroupOrder: false,
    favorite: false,
    favoriteName: null,
    reviewSubmitted: false,
    draft: false,
    history: [],
    still: false,
    stepsDone: 1,
    payment: world.settings.payment,
  }
}
