import { findCaret } from './useSteadyCaret'

// "|" is the caret: as the keyboard leaves it, and where it belongs.
test.each([
  ['a digit in the middle', '50-12-4567', '50-129|-4567', '50-129|-4567'],
  ['a digit that moves the groups', '50-123-4567', '50-129|3-4567', '50-129|-34567'],
  ['an Arabic digit', '50-123-4567', '50-12٩|3-4567', '50-129|-34567'],
  ['a deleted digit', '50-123-4567', '50-1|3-4567', '50-1|34-567'],
  ['a deleted hyphen', '50-123-4567', '50|123-4567', '50|-123-4567'],
  ['the first digit', '50-123', '|0-123', '|01-23'],
  ['one more at the end, like the last', '50-122', '50-1222|', '50-122-2'],
  ['one less at the end', '50-122-222', '50-122-22|', '50-122-22'],
  ['another number', '50-123-4567', '501119567|', '50-111-9567'],
])('%s', (_, before, typed, after) => {
  const place = after.indexOf('|')
  const caret = findCaret(before, typed.replace('|', ''), after.replace('|', ''))
  expect(caret).toBe(place < 0 ? undefined : place)
})

test('between equal digits the place of the key decides', () => {
  expect(findCaret('4500 0000', '450 0000', '4500 000', 3)).toBe(2)
  expect(findCaret('4500 0000', '45000 0000', '4500 0000 0', 2)).toBe(3)
  // An older place explains nothing.
  expect(findCaret('50-123-4567', '50-13-4567', '50-134-567', 11)).toBe(4)
})
