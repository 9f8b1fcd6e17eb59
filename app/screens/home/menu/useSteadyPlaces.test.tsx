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

test.each<[string, MenuEntry[], boolean, MenuEntry[]]>([
  ['a dish of another size', [{ ...dearBurger, width: 3, imageUrl: 'wide' }, wrap], true, [dearBurger, wrap]],
  ['a new picture', [{ ...burger, imageUrl: 'new' }, wrap], true, [{ ...burger, imageUrl: 'new' }, wrap]],
  ['other dishes', [{ ...burger, width: 3 }], true, [{ ...burger, width: 3 }]],
  ['nobody looking', [{ ...burger, width: 3 }, wrap], false, [{ ...burger, width: 3 }, wrap]],
])('with %s', (_, next, isInSight, shown) => {
  const { result, rerender } = renderHook((entries: MenuEntry[]) => useSteadyPlaces(entries, isInSight), {
    initialProps: [burger, wrap],
  })
  rerender(next)
  expect(result.current).toEqual(shown)
})
