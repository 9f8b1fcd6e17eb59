import { z } from 'zod'
import type { OrderItem } from '../app/types/orders'
import { basketAnswer, cartAnswer, itemAnswer, placeOf } from './cartAnswers'
import { deliveryMethods, isSuperBulk, SILENT_KITCHEN } from './orderLife'
import { orderItemShape, priceItem } from './pricing'
import { tellCustomer } from './push'
import { findById, idField, notFound, ok, readBody, refuse, requireCustomer, type Api, type Call } from './requests'
import { texts } from './seed/texts'
import type { Customer, StoredBasket, StoredCart, World } from './world'

/** The first cart's number and the code in its invitation link; the codes count on with the numbers. */
const FIRST_CART = 701
const FIRST_CODE = parseInt('k3f9q', 36)

const news = { en: 'Group order', ar: 'طلب جماعي' }

/** Tells everybody who sees the cart, but for the one who has changed it. */
function tellOthers(world: World, cart: StoredCart, customerId: number) {
  for (const id of cart.memberIds) if (id !== customerId) tellCustomer(world, id, { event: 'cart' }, news)
}

/** The cart leaves every member's list; it can still be read. */
export function endCart(world: World, cart: StoredCart) {
  tellOthers(world, cart, cart.ownerId)
  cart.ended = true
  cart.memberIds = []
}

/** A cart that the customer has a part in. */
export function findCart(world: World, customer: Customer, id: string | number | undefined) {
  const theirs = world.carts.filter(cart => cart.baskets.some(({ userId }) => userId === customer.id))
  return findById(theirs, id)
}

function requireLive(cart: StoredCart) {
  if (cart.ended) refuse(422, { errors: [texts.groupOrderNotFound] })
}

const requireCart = (c: Call) => findCart(c.var.world, requireCustomer(c), c.req.param('id'))

/** The cart of the host who asks, as long as it hasn't been ordered or ended. */
function requireHostedCart(c: Call) {
  const cart = requireCart(c)
  if (cart.ownerId !== requireCustomer(c).id) notFound()
  requireLive(cart)
  return cart
}

/** The basket of the member who asks. */
function requireBasket(c: Call) {
  const customer = requireCustomer(c)
  const cart = requireCart(c)
  const basket = findById(cart.baskets, c.req.param('basketId'))
  return basket.userId === customer.id ? { cart, basket, customer } : notFound()
}

/** The same, while the member may still change it. */
function requireOpenBasket(c: Call) {
  const found = requireBasket(c)
  requireLive(found.cart)
  if (found.cart.status === 'confirmed') refuse(422, { errors: [texts.checkoutInProgress] })
  return found
}

const coordinate = z
  .number()
  .nullish()
  .transform(value => value ?? undefined)

const cartFields = z.object({
  // Curbside and in-store orders ask for estimates, too.
  deliveryMethod: z
    .enum([...deliveryMethods, 'delivery'])
    .transform(channel => (channel.endsWith('delivery') ? ('home_delivery' as const) : ('pickup' as const))),
  branchId: idField.optional(),
  latitude: coordinate,
  longitude: coordinate,
})

const newCart = z.object({
  cart: cartFields.extend({ groupOrder: z.boolean().default(true) }),
  items: z.array(orderItemShape.extend({ clientId: z.string().min(1) })).default([]),
})
const changedCart = z.union([z.object({ cart: cartFields }).transform(({ cart }) => cart), cartFields])
const guest = z.object({ guestName: z.string().trim().min(1) })
const confirmation = z.object({ confirmation: z.object({ deliveryMethod: z.string() }) })

const newItem = z
  .object({
    item: orderItemShape.omit({ productId: true }).extend({ client_id: z.string().min(1), product_id: idField }),
  })
  .transform(({ item: { client_id: clientId, product_id: productId, ...item } }) => ({ ...item, clientId, productId }))
const changedItem = z.object({ item: orderItemShape }).transform(({ item }) => item)

const makeBasket = (world: World, cartId: number, customer: Customer): StoredBasket => ({
  id: world.nextIds.basket++,
  cartId,
  userId: customer.id,
  userFirstName: customer.firstName,
  userLastName: customer.lastName,
  status: 'in_progress',
  items: [],
})

type NewCart = Pick<StoredCart, 'deliveryMethod' | 'branchId' | 'latitude' | 'longitude' | 'groupOrder'>

/** A cart with the items in the basket of the customer who makes it. */
export function addCart(
  world: World,
  customer: Customer,
  fields: NewCart,
  items: (OrderItem & { clientId: string })[],
) {
  const id = world.nextIds.cart++
  const basket = makeBasket(world, id, customer)
  basket.items = items.map(item => ({ ...item, id: world.nextIds.item++ }))
  const cart: StoredCart = {
    id,
    nonSequentialId: (FIRST_CODE + id - FIRST_CART).toString(36),
    ownerId: customer.id,
    status: 'in_progress',
    ...fields,
    baskets: [basket],
    memberIds: [customer.id],
    ended: false,
    fetches: 0,
  }
  world.carts.push(cart)
  return cart
}

export function carts(api: Api) {
  api.get('/v1/carts', c => {
    const customer = requireCustomer(c)
    const basketId = (cart: StoredCart) => cart.baskets.find(({ userId }) => userId === customer.id)?.id ?? 0
    const shown = c.var.world.carts
      .filter(({ groupOrder, memberIds }) => groupOrder && memberIds.includes(customer.id))
      // The one joined last comes first: the app looks at no other.
      .sort((one, other) => basketId(other) - basketId(one))
    return c.json(shown.map(cart => cartAnswer(c, cart)))
  })

  api.post('/v1/carts', c => {
    const { world } = c.var
    const customer = requireCustomer(c)
    const { cart: fields, items } = readBody(c, newCart)
    if (fields.branchId !== undefined) findById(world.branches, fields.branchId)
    // Refuses unknown products before anything changes.
    for (const item of items) priceItem(world, item, {})
    if (fields.groupOrder) {
      const older = world.carts.filter(
        ({ ownerId, groupOrder, ended }) => ownerId === customer.id && groupOrder && !ended,
      )
      for (const cart of older) endCart(world, cart)
    }
    return c.json(cartAnswer(c, addCart(world, customer, fields, items)))
  })

  api.get('/v1/carts/:id', c => {
    const cart = requireCart(c)
    const items = cart.baskets.flatMap(basket => basket.items)
    cart.fetches++
    if (cart.fetches >= c.var.world.settings.estimateFetches && cart.branchId !== SILENT_KITCHEN) {
      cart.cartEpt = isSuperBulk(items)
        ? { orderType: 'super_bulk', waitingTimeSuperBulk: 90 }
        : { orderType: 'normal', waitingTimeStart: 12, waitingTimeEnd: 20 }
    }
    return c.json(cartAnswer(c, cart))
  })

  api.put('/v1/carts/:id', c => {
    const cart = requireHostedCart(c)
    const fields = readBody(c, changedCart)
    if (fields.branchId !== undefined) findById(c.var.world.branches, fields.branchId)
    Object.assign(cart, fields)
    if (cart.deliveryMethod === 'home_delivery') delete cart.branchId
    tellOthers(c.var.world, cart, cart.ownerId)
    return c.json(cartAnswer(c, cart))
  })

  // By the code of the invitation link.
  api.post('/v1/carts/:code/baskets', c => {
    const { world } = c.var
    const customer = requireCustomer(c)
    const cart =
      world.carts.find(
        ({ nonSequentialId, groupOrder, ended }) => nonSequentialId === c.req.param('code') && groupOrder && !ended,
      ) ?? refuse(404, { errors: [texts.groupOrderNotFound] })
    const { guestName } = readBody(c, guest)
    let basket = cart.baskets.find(({ userId }) => userId === customer.id)
    if (!basket) {
      basket = { ...makeBasket(world, cart.id, customer), guestName }
      cart.baskets.unshift(basket)
    }
    if (!cart.memberIds.includes(customer.id)) cart.memberIds.push(customer.id)
    tellOthers(world, cart, customer.id)
    return c.json(basketAnswer(c, cart, basket))
  })

  api.post('/v1/carts/:id/confirmation', c => {
    const cart = requireHostedCart(c)
    readBody(c, confirmation)
    cart.status = 'confirmed'
    tellOthers(c.var.world, cart, cart.ownerId)
    return c.json(ok)
  })

  api.delete('/v1/carts/:id/confirmation', c => {
    const cart = requireHostedCart(c)
    cart.status = 'in_progress'
    tellOthers(c.var.world, cart, cart.ownerId)
    return c.json(ok)
  })

  api.post('/v1/carts/:id/cancellation', c => {
    const cart = requireHostedCart(c)
    endCart(c.var.world, cart)
    // The host may have it open on a second phone.
    tellCustomer(c.var.world, cart.ownerId, { event: 'cart' }, news)
    return c.json(ok)
  })

  api.post('/v1/carts/:id/baskets/:basketId/confirmation', c => {
    const { cart, basket, customer } = requireBasket(c)
    basket.status = 'confirmed'
    tellOthers(c.var.world, cart, customer.id)
    return c.json(ok)
  })

  api.delete('/v1/carts/:id/baskets/:basketId/confirmation', c => {
    const { cart, basket, customer } = requireOpenBasket(c)
    basket.status = 'in_progress'
    tellOthers(c.var.world, cart, customer.id)
    return c.json(ok)
  })

  // The guest leaves, the basket stays in the order.
  api.post('/v1/carts/:id/baskets/:basketId/release', c => {
    const { cart, customer } = requireBasket(c)
    cart.memberIds = cart.memberIds.filter(id => id !== customer.id)
    tellOthers(c.var.world, cart, customer.id)
    return c.json(ok)
  })

  // By the guest who leaves, or by the host who removes a guest.
  api.delete('/v1/carts/:id/baskets/:basketId', c => {
    const customer = requireCustomer(c)
    const cart = requireCart(c)
    const basket = findById(cart.baskets, c.req.param('basketId'))
    const isGuest = basket.userId !== cart.ownerId
    if (!isGuest || (customer.id !== cart.ownerId && customer.id !== basket.userId)) notFound()
    requireLive(cart)
    tellOthers(c.var.world, cart, customer.id)
    cart.baskets = cart.baskets.filter(other => other !== basket)
    cart.memberIds = cart.memberIds.filter(id => id !== basket.userId)
    return c.json(ok)
  })

  api.post('/v1/carts/:id/baskets/:basketId/items', c => {
    const { cart, basket, customer } = requireOpenBasket(c)
    const asked = readBody(c, newItem)
    // A browser repeats a request whose connection broke. Changes name an item by this id: two would share it.
    const added = basket.items.find(({ clientId }) => clientId === asked.clientId)
    if (added) return c.json(itemAnswer(c, added, placeOf(cart)))
    const item = { ...asked, id: c.var.world.nextIds.item++ }
    const answer = itemAnswer(c, item, placeOf(cart))
    basket.items.push(item)
    tellOthers(c.var.world, cart, customer.id)
    return c.json(answer)
  })

  api.put('/v1/carts/:id/baskets/:basketId/items/:clientId', c => {
    const { cart, basket, customer } = requireOpenBasket(c)
    const item = basket.items.find(({ clientId }) => clientId === c.req.param('clientId')) ?? notFound()
    const changed = { id: item.id, clientId: item.clientId, ...readBody(c, changedItem) }
    const answer = itemAnswer(c, changed, placeOf(cart))
    basket.items = basket.items.map(other => (other === item ? changed : other))
    tellOthers(c.var.world, cart, customer.id)
    return c.json(answer)
  })

  api.delete('/v1/carts/:id/baskets/:basketId/items/:clientId', c => {
    const { cart, basket, customer } = requireOpenBasket(c)
    const item = basket.items.find(({ clientId }) => clientId === c.req.param('clientId')) ?? notFound()
    basket.items = basket.items.filter(other => other !== item)
    tellOthers(c.var.world, cart, customer.id)
    return c.json(ok)
  })
}
