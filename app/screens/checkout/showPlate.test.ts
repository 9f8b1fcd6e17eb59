import { showPlate } from './showPlate'

it.each([
  ['1234ABC', '1234-ABC'],
  ['1234 ABC', '1234 ABC'],
  ['1234abc', '1234ABC'],
  ['12AB34CD', '12-AB34CD'],
])('%s reads %s', (plate, shown) => expect(showPlate(plate)).toBe(shown))
