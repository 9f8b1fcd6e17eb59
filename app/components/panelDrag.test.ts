import { readPanelDrag } from './panelDrag'

it.each([
  ['drawn up far enough', -41, -100, 'up'],
  ['drawn up too little', -39, -100, undefined],
  ['flicked up', -10, -401, 'up'],
  ['drawn down far enough', 41, 100, 'down'],
  ['flicked down', 10, 401, 'down'],
  ['moved up, but flung down at the end', -10, 900, undefined],
  ['let go where it was touched', 0, 0, undefined],
])('a panel that is %s', (_, translation, velocity, aim) => {
  expect(readPanelDrag(translation, velocity)).toBe(aim)
})
