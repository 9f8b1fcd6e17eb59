import { priceBasket as chargeBasket } from '../../practice-server/pricing'
import { makeWorld } from '../../practice-server/seed/world'
import type { Discount } from '../types/discounts'
import { createPlainLine, priceBasket } from './basketPrice'
import { getDiscountTerms } from './discounts'

const [burger, wrap] = [111, 112]
const percent = (id: number, discountableId: number, discountValue: number): Discount => ({
  id,
  discountableId,
  discountType: 'percentage',
  discountValue,
  discountQualifiers: [{ qualifierType: 'minimum_basket_value', value: 3000 }],
})

test.each<[string, Record<number, [price: number, quantity: number]>, number]>([
  ['one odd price', { [burger]: [3005, 1] }, 2704],
  ['two odd prices, rounded together', { [burger]: [3005, 1], [wrap]: [1005, 1] }, 3609],
  ['one unit below the minimum', { [burger]: [2999, 1] }, 2999],
])('a basket costs what the server charges: %s', (_, dishes, total) => {
  const world = makeWorld('prices', 0)
  world.discounts = [percent(1, burger, 10), percent(2, wrap, 10)]
  const terms = Object.fromEntries(
    world.discounts.map(offer => [Number(offer.discountableId), getDiscountTerms(offer)]),
  )
  const lines = Object.entries(dishes).map(([id, [price, quantity]]) => {
    const product = world.products.find(known => known.id === Number(id))!
    product.price = price
    return { ...createPlainLine({ id: product.id, price }, terms), quantity }
  })
  const charged = chargeBasket(world, {
    deliveryMethod: 'pickup',
    items: lines.map(({ productId, quantity }) => ({ productId, quantity })),
    discounts: world.discounts.map(({ id, discountableId }) => ({
      discount_id: id,
      discountable_id: Number(discountableId),
      discountable_quantity: 1,
    })),
  })
  expect(priceBasket(lines).total).toBe(total)
  expect(charged.totals.total).toBe(total)
})
