import type { Product, ProductsById } from '../types/catalogue'
import type { LineComboSet, LineOptionSet, OrderItem, PlacedOrderItem, ReceiptLine } from '../types/orders'
import { DEFAULT_COUNTRY } from './countries'
import { getProductTitle } from './products'

/** Only archived orders bring their products with them. */
type ReceiptItem = Omit<PlacedOrderItem, 'product' | 'productName'> &
  Partial<Pick<PlacedOrderItem, 'product' | 'productName'>>

// Old orders and products lack whole lists, or hold null for them.

const getOptions = (product: Product, choices: OrderItem['choices']): LineOptionSet['options'] =>
  (choices ?? []).flatMap(({ optionId, choiceId }) => {
    const option = product.options?.find(({ id }) => id === optionId)
    const choice = option?.choices?.find(({ id }) => id === choiceId)
    if (!option || !choice) return []
    const { name, price, additive, calories } = choice
    return {
      option: { optionId, name: option.name },
      choices: { choiceId, name, price, additive, calories, default: choice.default },
      price,
    }
  })

/** A product that the combo offers in two sections is listed for each. */
const getComboChoices = (product: Product, choices: OrderItem['comboChoices']): LineComboSet['comboChoices'] =>
  (choices ?? []).flatMap(({ productId, quantity }) =>
    (product.sections ?? []).flatMap(({ products, isUpselling }) =>
      (products ?? [])
        .filter(({ id }) => id === productId)
        .map(({ id, name, price }) => ({ id, name, quantity, price: isUpselling ? price : 0, isUpselling })),
    ),
  )

/** Without `products` each item's own product counts. */
export const getBasketItems = (items: ReceiptItem[] | null | undefined, products?: ProductsById): ReceiptLine[] =>
  (items ?? []).map((item, lineId) => {
    const product = products ? products[item.productId] : item.product
    const options = product ? getOptions(product, item.choices) : []
    const comboChoices = product ? getComboChoices(product, item.comboChoices) : []
    return {
      ...item,
      id: String(lineId),
      title: product ? getProductTitle(product.name, product.shortName) : (item.productName ?? ''),
      countryCode: product?.countryCode ?? DEFAULT_COUNTRY.countryCode,
      selectedLineOptions: options.length > 0 ? [{ lineId, quantity: item.quantity, options }] : [],
      selectedLineComboChoices: comboChoices.length > 0 ? [{ lineId, comboChoices }] : [],
    }
  })

type OrderWithItems = { items?: ReceiptItem[] | null }

export const getLineItems = (order: OrderWithItems, products: ProductsById) => getBasketItems(order.items, products)
export const getLineItemsFromOrder = (order: OrderWithItems) => getBasketItems(order.items)
