export type DiscountQualifier = { qualifierType: 'minimum_basket_value' | 'usage_limit'; value: number }

export type Discount = {
  id: number
  /** The product it lowers. Some answers carry it as text. */
  discountableId: number | string
  discountType: 'percentage' | 'amount'
  discountValue: number
  discountLimitType?: 'amount' | 'quantity' | null
  discountLimit?: number | null
  discountQualifiers: DiscountQualifier[]
}

/** What a discount does to the lines of its product. */
export type DiscountTerms = {
  /** The basket total from which on it applies; without one it never does. */
  minBasketValue?: number
  discountPercentage?: number
  discountAmount?: number
  /** The most it takes off a line. */
  maxDiscountAmount?: number | null
  /** The number of pieces it is given for. */
  maxDiscountQuantity?: number | null
}
