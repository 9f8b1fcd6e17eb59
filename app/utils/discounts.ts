import type { UserLineItem } from '../types/basket'
import type { MenuEntry } from '../types/catalogue'
import type { Discount, DiscountQualifier, DiscountTerms } from '../types/discounts'

/** What the value of each kind of discount is. A new kind also says in `getItemTotalDiscount` what it takes off. */
const valueFields: Record<Discount['discountType'], keyof DiscountTerms> = {
  percentage: 'discountPercentage',
  amount: 'discountAmount',
}

export const getDiscountableIds = (discounts: Discount[] | undefined) =>
  new Set((discounts ?? []).map(({ discountableId }) => Number(discountableId)))

export const markDiscountedItems = (entries: MenuEntry[], discountableIds: ReadonlySet<number>) =>
  discountableIds.size === 0
    ? entries
    : entries.map(entry => (discountableIds.has(Number(entry.product?.id)) ? { ...entry, isDiscounted: true } : entry))

export const mapDiscountQualifiers = (
  qualifiers: DiscountQualifier[] | undefined,
): Partial<Record<DiscountQualifier['qualifierType'], number>> =>
  Object.fromEntries((qualifiers ?? []).map(({ qualifierType, value }) => [qualifierType, value]))

export function getDiscountTerms(discount: Discount): DiscountTerms {
  const { discountType, discountValue, discountLimitType, discountLimit, discountQualifiers } = discount
  return {
    minBasketValue: mapDiscountQualifiers(discountQualifiers).minimum_basket_value,
    [valueFields[discountType]]: discountValue,
    maxDiscountAmount: discountLimitType === 'amount' ? discountLimit : undefined,
    maxDiscountQuantity: discountLimitType === 'quantity' ? discountLimit : undefined,
  }
}

/** What the discount takes off a line, in minor units; a percentage may leave a fraction. */
export function getItemTotalDiscount(
  subtotal: number,
  { price, quantity, discountData }: Pick<UserLineItem, 'price' | 'quantity' | 'discountData'>,
) {
  const { minBasketValue = Infinity, discountPercentage = 0, discountAmount } = discountData ?? {}
  if (!price || !subtotal || subtotal < minBasketValue) return 0
  const each = discountAmount || (price * discountPercentage) / 100
  const discount = discountData?.maxDiscountAmount
    ? Math.min(discountData.maxDiscountAmount, each * quantity)
    : each * Math.min(discountData?.maxDiscountQuantity ?? quantity, quantity)
  // One unreadable discount must not spoil the total of the basket.
  return discount > 0 ? discount : 0
}
