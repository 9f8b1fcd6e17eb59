import { readExpiry, showExpiry } from './cardExpiry'

it.each([
  ['5', '05/'],
  ['1', '1'],
  ['12', '12/'],
  ['05/3', '05/3'],
  ['05/31', '05/31'],
  ['٠٥/٣١', '05/31'],
  ['05/20', '05/20'],
  ['05/202', '05/2'],
  ['05/2031', '05/31'],
  ['05/313', '05/31'],
])('"%s" is shown as "%s"', (typed, shown) => expect(showExpiry(readExpiry(typed), false)).toBe(shown))

it('the slash can be erased', () => expect(showExpiry(readExpiry('05'), true)).toBe('05'))
