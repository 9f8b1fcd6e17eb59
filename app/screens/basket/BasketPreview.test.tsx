import { fireEvent, render, screen } from '@testing-library/react-native'
import { addToBasket } from '../../state/basket'
import { doSetProducts } from '../../state/catalogue'
import { copyOptions } from '../../state/itemOptions'
import { confirmBasketChange, rejectBasketChange } from '../../state/locationRequests'
import { makeExtras, makeOption, makeProduct } from '../../testing/catalogue'
import { createSurroundings } from '../../testing/surroundings'
import { BasketPreview } from './BasketPreview'

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual<object>('@react-navigation/native'),
  useIsFocused: () => true,
}))

const route = { key: '', name: 'BasketPreview', params: { replaceTo: 'Payment' } } as const

test('a dish whose topping is gone is named, and counts as little as one that is gone itself', () => {
  const burger = makeProduct({ id: 101, name: 'Burger', price: 1500, options: [makeExtras()] })
  const fries = makeProduct({ id: 130, name: 'Fries', price: 600 })
  const salad = makeProduct({ id: 150, name: 'Salad', price: 1100, inStock: false })
  const menu = [burger, fries, salad]
  const fill = menu.map((item, index) => addToBasket({ id: index + 1, item, quantity: 1 }))
  const before = [doSetProducts(menu), ...fill, copyOptions({ lineId: 1, options: [makeOption(31, 2)] })]
  render(<BasketPreview route={route} />, createSurroundings('en', ...before))
  expect(screen.getByText('Cheese: Unavailable')).toBeOnTheScreen()
  expect(screen.getByText('2 items are unavailable')).toBeOnTheScreen()
  // The total, and the fries.
  expect(screen.getAllByText(/\d\.\d\d/)).toHaveLength(2)
  expect(screen.getAllByText(/6\.00/)).toHaveLength(2)
})

test.each([
  ['without an answer', undefined, rejectBasketChange()],
  ['after a yes, which leads on to where the customer was going', 'Confirm change', confirmBasketChange('Payment')],
  ['after a no', 'Cancel', rejectBasketChange()],
])('left %s', (_, button, answer) => {
  const { actions, wrapper } = createSurroundings('en')
  const { unmount } = render(<BasketPreview route={route} />, { wrapper })
  if (button) fireEvent.press(screen.getByRole('button', { name: button }))
  unmount()
  expect(actions).toEqual([answer])
})
