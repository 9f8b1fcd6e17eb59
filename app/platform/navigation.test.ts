import { openNavigation } from '../testing/navigation'
import {
  close,
  closeCovered,
  goBack,
  goBackOrHome,
  keepLast,
  navigate,
  navigationRef,
  openAbove,
  pop,
  push,
  replace,
  reset,
  resetWithHistory,
  setParams,
} from './navigation'

const item = { productId: 1 }
const open = () => {
  navigate('Payment')
  navigate('Item', item)
  push('Payment')
}

test.each<[string, () => void, string]>([
  ['nothing lies below the first screen', () => (goBack(), pop()), 'Home'],
  ['back is one screen', () => (open(), goBack()), 'Home Payment Item'],
  ['a lone screen leads home', () => (reset('Profile'), goBackOrHome()), 'Home'],
  ['an open route is returned to', () => (navigate('Payment'), navigate('Item', item), navigate('Home')), 'Home'],
  [
    'two taps open one screen above the others',
    () => (open(), openAbove('Item', item), openAbove('Item', item)),
    'Home Payment Item Payment Item',
  ],
  ['one takes the place of another', () => (navigate('Payment'), replace('Item', item)), 'Home Item'],
  ['a history lies below', () => resetWithHistory('Payment', ['Home']), 'Home Payment'],
  ['no history, no way back', () => (open(), resetWithHistory('Home', [])), 'Home'],
  ['what is closed by name lies anywhere', () => (open(), close('Payment')), 'Home Item'],
  ['the uppermost of two stays', () => (open(), keepLast('Payment')), 'Home Item Payment'],
  ['what was covered is closed', () => (open(), closeCovered()), 'Home Payment'],
])('%s', (_, move, routes) => {
  const getRoutes = openNavigation()
  move()
  const names = getRoutes().map(({ name }) => name)
  expect(names.join(' ')).toBe(routes)
})

test('before the screens are there nothing happens', () => {
  Object.assign(navigationRef, { current: null })
  for (const move of [open, goBack, pop, () => setParams({}), () => resetWithHistory('Payment', ['Home'])])
    expect(move).not.toThrow()
})
