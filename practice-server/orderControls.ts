import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { addCart } from './carts'
import { findDeliveryArea } from './geography'
import { advance, advanceTo } from './orderLife'
import { channelField, makeOrder } from './orderRecord'
import { orderAnswer } from './orders'
import { basketDiscountShape, orderItemShape } from './pricing'
import { findById, idField, readBody, refuse, type Api } from './requests'
import { home } from './seed/customers'
import { now } from './world'

/** Other fields are laid over the order as they are. */
const newOrder = z.looseObject({
  customerId: idField,
  deliveryMethod: channelField,
  branchId: idField.default(11),
  items: z.array(orderItemShape).min(1),
  discounts: z.array(basketDiscountShape).default([]),
  latitude: z.number().default(home.latitude),
  longitude: z.number().default(home.longitude),
  ageSeconds: z.number().default(0),
  pickupInSeconds: z.number().optional(),
  to: z.string().optional(),
  run: z.boolean().default(false),
  estimateCart: z.boolean().default(false),
})

const steps = z
  .union([z.strictObject({ to: z.string() }), z.strictObject({ steps: z.number().int().positive() })])
  .default({ steps: 1 })

const noSuchStep = (to: string) => refuse(422, { errors: [`This order has no step "${to}", or is past it`] })

export function orderControls(app: Api) {
  app.post('/practice/orders', c => {
    const { world } = c.var
    const { ageSeconds, pickupInSeconds, to, run, estimateCart, discounts, latitude, longitude, ...wanted } = readBody(
      c,
      newOrder,
    )
    const { customerId, deliveryMethod, branchId, items, ...fields } = wanted
    const customer = findById(world.customers, customerId)
    findById(world.branches, branchId)
    const isDelivery = deliveryMethod === 'home_delivery'
    const point = isDelivery ? { latitude, longitude } : {}
    const place = isDelivery ? { deliveryAreaId: findDeliveryArea({ latitude, longitude })?.id } : { branchId }
    const createdAt = now(world) - ageSeconds
    const order = makeOrder(world, {
      customerId,
      deliveryMethod,
      branchId,
      items,
      discounts,
      createdAt,
      place,
      ...point,
    })
    order.still = !run
    if (pickupInSeconds !== undefined) order.pickupAt = now(world) + pickupInSeconds
    if (estimateCart) {
      const cartItems = items.map(item => ({ ...item, clientId: randomUUID() }))
      order.cartId = addCart(world, customer, { deliveryMethod: 'pickup', branchId, groupOrder: false }, cartItems).id
    }
    if (to && !advanceTo(world, order, to)) noSuchStep(to)
    Object.assign(order, fields)
    world.orders.push(order)
    return c.json(orderAnswer(c, order))
  })

  app.post('/practice/orders/:id/advance', c => {
    const { world } = c.var
    const order = findById(world.orders, c.req.param('id'))
    const wanted = readBody(c, steps)
    if ('to' in wanted) {
      if (!advanceTo(world, order, wanted.to)) noSuchStep(wanted.to)
    } else {
      for (let step = 0; step < wanted.steps; step++) advance(world, order)
    }
    return c.json(orderAnswer(c, order))
  })
}
