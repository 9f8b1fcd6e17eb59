import { z } from 'zod'
import type { Discount } from '../app/types/discounts'
import type { Fee, OrderDeliveryMethod, OrderItem, Totals } from '../app/types/orders'
import { countries, countryOfId } from './countries'
import { idField, refuse } from './requests'
import { areaMenus, branchMenus, type LocalMenu } from './seed/branches'
import { notAvailable } from './seed/texts'
import type { StoredProduct, World } from './world'

/** Where a menu is sold; neither of the two is the general menu. */
export type Place = { branchId?: number | null; deliveryAreaId?: number | null }

const quantity = z.number().int().positive()

/** An item as the app sends it in baskets, orders and carts. */
export const orderItemShape = z.object({
  productId: idField,
  quantity,
  choices: z.array(z.object({ optionId: z.number(), choiceId: z.number() })).optional(),
  comboChoices: z.array(z.object({ productId: idField, quantity, isUpselling: z.boolean() })).optional(),
})

/** An entry of a basket's `discounts`. */
export const basketDiscountShape = z.object({
  discount_id: idField,
  discountable_id: idField,
  discountable_quantity: quantity,
})
type BasketDiscount = z.output<typeof basketDiscountShape>

export const localMenuOf = ({ branchId, deliveryAreaId }: Place): LocalMenu =>
  branchMenus[branchId ?? 0] ?? areaMenus[deliveryAreaId ?? 0] ?? {}

export const priceAt = (product: StoredProduct, place: Place) =>
  localMenuOf(place).prices?.[product.id] ?? product.price

export const findProduct = (world: World, id: number) =>
  world.products.find(product => product.id === id) ??
  refuse(422, { errors: [notAvailable({ en: `Product ${id}`, ar: `المنتج ${id}` })] })

export function findChoice(product: StoredProduct, { optionId, choiceId }: { optionId: number; choiceId: number }) {
  const choice = product.options.find(option => option.id === optionId)?.choices.find(({ id }) => id === choiceId)
  return choice ?? refuse(422, { errors: [notAvailable({ en: `Choice ${choiceId}`, ar: `الخيار ${choiceId}` })] })
}

const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0)

/** What one add-on costs in one piece of its combo. */
export const priceComboChoice = (
  world: World,
  choice: { productId: number; quantity: number; isUpselling: boolean },
  place: Place,
) => (choice.isUpselling ? priceAt(findProduct(world, choice.productId), place) * choice.quantity : 0)

/** Options, add-ons and quantity included. */
export function priceItem(world: World, item: OrderItem, place: Place) {
  const product = findProduct(world, item.productId)
  const choices = sum((item.choices ?? []).map(choice => findChoice(product, choice).price))
  const addOns = sum((item.comboChoices ?? []).map(choice => priceComboChoice(world, choice, place)))
  return (priceAt(product, place) + choices + addOns) * item.quantity
}

/** What a discount takes off so many pieces of its product; not yet rounded. */
function discountOf(discount: Discount, itemsTotal: number, price: number, pieces: number) {
  const minimum = discount.discountQualifiers.find(({ qualifierType }) => qualifierType === 'minimum_basket_value')
  if (!minimum || itemsTotal < Number(minimum.value)) return 0
  const each = discount.discountType === 'amount' ? discount.discountValue : (price * discount.discountValue) / 100
  const limit = discount.discountLimit || Infinity
  return discount.discountLimitType === 'amount' ? Math.min(limit, each * pieces) : each * Math.min(limit, pieces)
}

/** The lines with their totals; each entry of `discounts` lowers the first line of its product that has none yet. */
function priceLines(world: World, items: OrderItem[], discounts: BasketDiscount[] = [], place: Place = {}) {
  const lines = items.map(item => ({ item, total: priceItem(world, item, place), discount: 0 }))
  const itemsTotal = sum(lines.map(({ total }) => total))
  for (const entry of discounts) {
    const discount = world.discounts.find(({ id }) => id === entry.discount_id)
    const line = lines.find(
      ({ item, discount: taken }) => item.productId === Number(discount?.discountableId) && taken === 0,
    )
    if (!discount || !line) continue
    const pieces = Math.min(entry.discountable_quantity, line.item.quantity)
    line.discount = discountOf(discount, itemsTotal, priceAt(findProduct(world, line.item.productId), place), pieces)
  }
  return lines
}

const vatIn = (total: number, percent: number) => Math.round((total * percent) / (100 + percent))

type Priced = {
  items: OrderItem[]
  deliveryMethod: OrderDeliveryMethod
  discounts?: BasketDiscount[]
  place?: Place
}

/** The one pricing rule: baskets, orders and carts all go through here. `itemsTotal`: products before the discount. */
export function priceBasket(world: World, { items, deliveryMethod, discounts, place }: Priced) {
  const { deliveryFee, serviceFeePercent } = world.settings
  const { vatPercent: taxPercent } = countries[countryOfId(items[0]?.productId ?? 0)]
  const lines = priceLines(world, items, discounts, place)
  const itemsTotal = sum(lines.map(({ total }) => total))
  const discountedAmount = Math.round(sum(lines.map(({ discount }) => discount)))
  const itemsTax = vatIn(itemsTotal - discountedAmount, taxPercent)

  const fees: Fee[] = []
  if (deliveryMethod === 'home_delivery') {
    const tax = vatIn(deliveryFee, taxPercent)
    // Stays English in both languages: the app's analytics look for it.
    fees.push({ id: 1, name: 'Delivery', subtotal: deliveryFee - tax, tax, taxPercent, total: deliveryFee })
  }
  const serviceFee = Math.round((itemsTotal * serviceFeePercent) / 100)
  const serviceFeeTax = vatIn(serviceFee, taxPercent)

  const totals: Totals = {
    itemsSubtotal: itemsTotal - itemsTax,
    itemsTax,
    taxPercent,
    discountedAmount,
    total: itemsTotal - discountedAmount + sum(fees.map(fee => fee.total)) + serviceFee,
    // The app shows these rows as soon as they are there, even when empty.
    ...(serviceFee > 0 && { serviceFeePercent, serviceFeeSubtotal: serviceFee - serviceFeeTax, serviceFeeTax }),
  }
  return { totals, fees, lines, itemsTotal }
}
