import { getTranslator } from '../i18n/translate'
import {
  BAHRAIN_COORDINATES,
  DEFAULT_LOCATION,
  SAUDI_ARABIA_DELIVERY_RANGE_COORDINATES,
  UNITED_ARAB_EMIRATES_COORDINATES,
  calculateDistance,
  checkIfDefaultLocation,
  getAddressText,
  getDefaultCoordinatesForCountry,
  isDefaultLocation,
  roundDistance,
} from './location'

it.each([
  ['SA', false, DEFAULT_LOCATION],
  ['SA', true, SAUDI_ARABIA_DELIVERY_RANGE_COORDINATES],
  ['BH', true, BAHRAIN_COORDINATES],
  ['AE', false, UNITED_ARAB_EMIRATES_COORDINATES],
  ['KW', false, undefined],
  [undefined, false, undefined],
])('starts in %s (in delivery range: %s) at %j', (country, inDeliveryRange, point) => {
  expect(getDefaultCoordinatesForCountry(country, inDeliveryRange)).toBe(point)
})

// A measured position is never a default one; a map gives the default point back with a rounding error.
it.each([
  [{ ...DEFAULT_LOCATION }, true, true],
  [{ ...BAHRAIN_COORDINATES }, true, false],
  [UNITED_ARAB_EMIRATES_COORDINATES, false, false],
  [{ ...DEFAULT_LOCATION, accuracy: 12 }, false, true],
  [{ latitude: 21.8162694, longitude: 42.6754571 }, false, true],
  [{ latitude: 21.81627, longitude: 42.675457 }, false, false],
  [undefined, false, false],
])('%j is a default point: %s, lies at the Saudi one: %s', (point, isDefault, isSaudi) => {
  expect(isDefaultLocation(point)).toBe(isDefault)
  expect(checkIfDefaultLocation(point)).toBe(isSaudi)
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
