import { isVersionBelow } from './appVersions'

it.each([
  ['2.14.0.512', '2.14.0', false],
  ['2.14.0.512', '2.14.1', true],
  ['2.14.0.512', '2.9.9', false],
  ['2.14.0.512', '3', true],
  ['3.0.0', '3', false],
  ['', '3', false],
  ['2.14.0', 'none', false],
  ['2.14.0', undefined, false],
])('%s is older than %s: %s', (installed, minimum, isOlder) => {
  expect(isVersionBelow(installed, minimum)).toBe(isOlder)
})
