import { getTranslator } from '../i18n/translate'
import { DEFAULT_LOCATION, calculateDistance, checkIfDefaultLocation, getAddressText, roundDistance } from './location'

// A map gives the default point back with a rounding error.
it.each([
  [{ ...DEFAULT_LOCATION, accuracy: 12 }, true],
  [{ latitude: 21.8162694, longitude: 42.6754571 }, true],
  [{ latitude: 21.81627, longitude: 42.675457 }, false],
  [undefined, false],
])('%j lies at the default point: %s', (point, isThere) => {
  expect(checkIfDefaultLocation(point)).toBe(isThere)
})

it('measures along the globe', () => {
  const origin = { latitude: 0, longitude: 0 }
  expect(calculateDistance(origin, { latitude: 0, longitude: 1 })).toBeCloseTo(111_194.93, 2)
  expect(calculateDistance(DEFAULT_LOCATION, DEFAULT_LOCATION)).toBe(0)
  // At 60 degrees north a degree of longitude is half as long.
  expect(calculateDistance({ latitude: 60, longitude: 179.5 }, { latitude: 60, longitude: -179.5 })).toBeCloseTo(
    55_596.9,
    0,
  )
})

it.each([
  [2456, '2.5'],
  [999, '1.0'],
  [250, '0.3'],
  [0, ''],
  [undefined, ''],
])('tells %s metres as "%s" kilometres', (metres, text) => {
  expect(roundDistance(metres)).toBe(text)
})

it('tells the first thing that keeps the address from being known', () => {
  const t = getTranslator('en')
  const state = { isCalculating: true, isDefault: true, details: 'Olaya Street' }
  const point = DEFAULT_LOCATION
  expect(getAddressText(t, undefined, state)).toBe('Address not selected')
  expect(getAddressText(t, point, state)).toBe('Calculating')
  expect(getAddressText(t, point, { ...state, isCalculating: false })).toBe(
    'Please choose the location to deliver your order',
  )
  expect(getAddressText(t, point, { ...state, isCalculating: false, isDefault: false })).toBe('Olaya Street')
})
