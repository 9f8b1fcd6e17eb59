import { render, screen } from '@testing-library/react-native'
import { addToBasket } from '../../state/basket'
import { doSetProducts, doSetUpsellingProducts } from '../../state/catalogue'
import { doSetFeatureFlags } from '../../state/configuration'
import { setDiscountsAction } from '../../state/discounts'
import { setCountry } from '../../state/location'
import { makeProduct, makeWindow } from '../../testing/catalogue'
import { createSurroundings } from '../../testing/surroundings'
import type { Discount } from '../../types/discounts'
import { BasketDiscount } from './BasketDiscount'
import { DiscountConditionsModal } from './DiscountConditionsModal'
import { UpSellingList } from './UpSellingList'

function offer(country: 'SA' | 'BH', ...discountQualifiers: Discount['discountQualifiers']) {
  const wrap = makeProduct({ id: 112, name: 'Wrap', price: 1000, countryCode: country, countryCodes: [country] })
  const discount = { id: 1, discountableId: '112', discountType: 'percentage', discountValue: 20 } as const
  return createSurroundings(
    'en',
    doSetFeatureFlags({ enableDiscounts: true }),
    setCountry(country),
    doSetProducts([wrap]),
    setDiscountsAction([{ ...discount, discountQualifiers }]),
    addToBasket({ id: 1, item: wrap, quantity: 1 }),
  )
}

test.each<['SA' | 'BH', number, string]>([
  ['SA', 1001, 'Spend 10.01 ⃁ to get a discounted Wrap'],
  ['BH', 3000, 'Spend BD 3.000 to get a discounted Wrap'],
  ['SA', 1000, 'All eligible rewards added'],
])('in %s the offer from %i on is told', (country, value, sentence) => {
  render(<BasketDiscount />, offer(country, { qualifierType: 'minimum_basket_value', value }))
  expect(screen.getByText(/^Spend|^All/)).toHaveTextContent(sentence)
})

test('an offer without an end says nothing of how often it can be used', () => {
  const closeModal = jest.fn()
  render(
    <DiscountConditionsModal productId={112} closeModal={closeModal} />,
    offer('SA', { qualifierType: 'minimum_basket_value', value: 3000 }),
  )
  expect(screen.getByText(/Eligible/)).toHaveTextContent(/30\.00/)
  expect(screen.queryByText(/can? be used/)).toBeNull()
})

test.each([
  [[1, 2, 3], ['Dish 1']],
  [[2, 3], []],
])('of %j only what is sold now is suggested, and no head stands alone', (ids, names) => {
  const suggest = (productId: number) => ({ productId, displayName: `Dish ${productId}`, active: productId !== 3 })
  const never = makeProduct({ id: 2, schedule: [makeWindow('10:00+03:00', '11:00+03:00')] })
  render(
    <UpSellingList onPressItem={jest.fn()} />,
    createSurroundings(
      'en',
      setCountry('SA'),
      doSetProducts([makeProduct({ id: 1 }), never, makeProduct({ id: 3 })]),
      doSetUpsellingProducts(ids.map(suggest)),
    ),
  )
  expect(screen.queryAllByText(/^Dish/).map(({ props }) => (props as { children: string }).children)).toEqual(names)
  expect(screen.queryAllByRole('header')).toHaveLength(names.length)
})

test('a suggestion that came without its short name has that of the dish', () => {
  const nameless = { productId: 1, displayName: null, active: true }
  const before = [doSetProducts([makeProduct({ id: 1, name: 'Fries' })]), doSetUpsellingProducts([nameless])]
  render(<UpSellingList onPressItem={jest.fn()} />, createSurroundings('en', ...before))
  expect(screen.getByRole('button', { name: 'Fries' })).toBeOnTheScreen()
})
