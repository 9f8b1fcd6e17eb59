import { renderHook } from '@testing-library/react-native'
import { makeMenuEntry, makeProduct } from '../../../testing/catalogue'
import type { MenuEntry } from '../../../types/catalogue'
import { useSteadyPlaces } from './useSteadyPlaces'

const makeEntry = (id: number, fields: Partial<MenuEntry> = {}) => ({
  ...makeMenuEntry(makeProduct({ id })),
  ...fields,
})

const [burger, wrap] = [makeEntry(1, { imageUrl: 'old' }), makeEntry(2)]
const dearBurger = { ...burger, product: { ...burger.product, price: 1600 }, isDiscounted: true }

const wideBurger = { ...burger, width: 3 }

test.each<[string, MenuEntry[], boolean, MenuEntry[]]>([
  ['a dish of another size', [{ ...dearBurger, width: 3, imageUrl: 'wide' }, wrap], true, [dearBurger, wrap]],
  ['a new picture', [{ ...burger, imageUrl: 'new' }, wrap], true, [{ ...burger, imageUrl: 'new' }, wrap]],
  ['other dishes', [wideBurger], true, [wideBurger]],
  ['nobody looking', [wideBurger, wrap], false, [wideBurger, wrap]],
])('with %s', (_, next, isInSight, shown) => {
  const { result, rerender } = renderHook((entries: MenuEntry[]) => useSteadyPlaces(entries, 'all', isInSight), {
    initialProps: [burger, wrap],
  })
  rerender(next)
  expect(result.current).toEqual(shown)
})

test.each([
  ['another screen', 'all', false],
  ['another category', 'burgers', true],
])('a dish that kept its place has the new one after a look at %s', (_, category, isInSight) => {
  type Look = Parameters<typeof useSteadyPlaces>
  const initialProps: Look = [[burger, wrap], 'all', true]
  const { result, rerender } = renderHook((look: Look) => useSteadyPlaces(...look), { initialProps })
  const next = [wideBurger, wrap]
  rerender([next, 'all', true])
  expect(result.current).toEqual([burger, wrap])
  rerender([next, category, isInSight])
  rerender([next, 'all', true])
  expect(result.current).toEqual(next)
})
