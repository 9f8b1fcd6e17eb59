import { PixelRatio, Platform, type TextStyle } from 'react-native'
import { limitSpacing, normalizeFontSize } from './fontSize'

const base: TextStyle = { fontSize: 12, fontFamily: 'HelveticaNeue-Medium' }
const larger = expect.closeTo(15.4, 5) as number

afterEach(() => jest.restoreAllMocks())

it('enlarges Arabic by the last size of the list', () => {
  expect(normalizeFontSize({ fontSize: 14 }, 'ar')).toEqual([{ fontSize: 14 }, { fontSize: larger }])
  const list = [base, { fontSize: 14 }, undefined, { color: 'red' }, [{ fontSize: 20 }]]
  expect(normalizeFontSize(list, 'ar')).toEqual([...list, { fontSize: larger }])
})

it('makes up for the missing medium weight on Android', () => {
  jest.replaceProperty(Platform, 'OS', 'android')
  expect(normalizeFontSize([base, { fontSize: 14 }], 'ar')).toContainEqual({ fontSize: larger, fontWeight: '700' })
  expect(normalizeFontSize([{ fontSize: 14 }], 'ar')).toContainEqual({ fontSize: larger })
})

it('leaves English and texts without a size as they are', () => {
  for (const style of [[base], { fontSize: 14 }]) expect(normalizeFontSize(style, 'en')).toBe(style)
  for (const style of [[{ color: 'red' }], [base, { fontSize: 0 }]]) expect(normalizeFontSize(style, 'ar')).toBe(style)
})

it('lets lines and gaps on Android grow no further than the letters', () => {
  jest.spyOn(PixelRatio, 'getFontScale').mockReturnValue(2)
  const style = [base, { lineHeight: 20, letterSpacing: 3 }]
  expect(limitSpacing(style, 1.5)).toBeUndefined()
  jest.replaceProperty(Platform, 'OS', 'android')
  expect([limitSpacing(style, 1.5), limitSpacing(style, 2), limitSpacing(base, 1.5)]).toEqual([
    { lineHeight: 15, letterSpacing: 2.25 },
    undefined,
    {},
  ])
})
