import { render, screen } from '@testing-library/react-native'
import { createSurroundings } from '../../../testing/surroundings'
import type { ReceiptLine } from '../../../types/orders'
import { OrderItems } from './OrderItems'

const line: ReceiptLine = {
  id: '0',
  productId: 101,
  title: 'Classic Burger',
  quantity: 3,
  total: 2300,
  discountAmount: 0,
  variationId: null,
  countryCode: 'SA',
  selectedLineOptions: [],
  selectedLineComboChoices: [],
}
const cheese = { optionId: 31, name: 'Extras' }
const choices = { choiceId: 311, name: 'Cheese', price: 200, additive: true, default: false, calories: 90 }

test.each<[string, Partial<ReceiptLine>, 'SA' | 'BH', string[]]>([
  ['price and VAT', {}, 'SA', ['20.00', '3.00', '23.00']],
  ['three decimals in Bahrain', {}, 'BH', ['2.000', '0.300', '2.300']],
  ['a discount that comes as a text', { discountAmount: '250' }, 'SA', ['20.50', '23.00']],
])('a receipt line shows %s', (_, fields, countryCode, amounts) => {
  const { wrapper } = createSurroundings()
  render(<OrderItems lineItems={[{ ...line, ...fields }]} taxPercent={15} countryCode={countryCode} />, { wrapper })
  for (const amount of amounts) expect(screen.getAllByText(amount, { exact: false }).length).toBeGreaterThan(0)
})

test('the column of a receipt adds up: a choice has no amount beside that of its dish', () => {
  const selectedLineOptions = [{ lineId: 0, quantity: 3, options: [{ option: cheese, choices }] }]
  const { wrapper } = createSurroundings()
  render(<OrderItems lineItems={[{ ...line, selectedLineOptions }]} taxPercent={15} countryCode="SA" />, { wrapper })
  expect(screen.getByText(/Cheese/)).toBeOnTheScreen()
  expect(screen.getAllByText(/^\d+\.\d\d$/).map(({ props }) => props['children'] as string)).toEqual([
    '20.00',
    '3.00',
    '23.00',
  ])
})
