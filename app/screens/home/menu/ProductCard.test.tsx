/*
 * Presses the same card twice, before and during its sale window, without rendering it again. Only
 * the clock moves between the presses, so the second one shows that the obstacle prop doesn't have
 * the last word.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { dialogs } from '../../../platform/dialogs'
import { doSetProducts } from '../../../state/catalogue'
import { setCountry } from '../../../state/location'
import { answerDialog } from '../../../testing/answerDialog'
import { makeProduct, makeWindow } from '../../../testing/catalogue'
import { createSurroundings } from '../../../testing/surroundings'
import { ProductCard } from './ProductCard'

afterEach(() => jest.useRealTimers())

it('a dish that is off sale tells its times; once they have begun it opens, though its tile is still the old one', async () => {
  // A Monday, 09:00 at +03:00: the right day, but three hours before the window opens.
  jest.useFakeTimers({ now: Date.UTC(2026, 2, 2, 6) })
  const schedule = [makeWindow('12:00+03:00', '15:00+03:00', { monday: true })]
  const product = makeProduct({ id: 1, name: 'Lunch', schedule })
  const open = jest.fn()
  const place = { x: 0, y: 0, width: 100, height: 100, imageUrl: '', showDiscount: false, country: 'SA' }
  render(
    <ProductCard {...place} product={product} obstacle="offSale" onItemPress={open} />,
    createSurroundings('en', setCountry('SA'), doSetProducts([product])),
  )
  fireEvent.press(screen.getByRole('button'))
  expect(dialogs.getCurrent()?.message).toContain('12pm')
  // The first dialog has to be answered, or getCurrent would still return it after the second
  // press.
  await answerDialog(0)
  expect(open).not.toHaveBeenCalled()

  // Now it is 13:00 at +03:00, within 12:00 to 15:00.
  jest.setSystemTime(Date.UTC(2026, 2, 2, 10))
  fireEvent.press(screen.getByRole('button'))
  expect(dialogs.getCurrent()).toBeUndefined()
  expect(open).toHaveBeenCalledWith(product)
})
