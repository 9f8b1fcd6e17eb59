import { getNextLineItemIndex } from './basketLines'

test('a new line takes an id that no line has had since the highest', () => {
  expect(getNextLineItemIndex([{ id: 5 }, { id: 1 }, { id: 2 }])).toBe(6)
  expect(getNextLineItemIndex([])).toBe(1)
})
