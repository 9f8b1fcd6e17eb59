function load(width: number, height: number, OS: string) {
  jest.resetModules()
  jest.doMock('react-native', () => ({ Dimensions: { get: () => ({ width, height }) }, Platform: { OS } }))
  return jest.requireActual<typeof import('./layoutSizes')>('./layoutSizes')
}

it.each([
  ['android', 699, 489.3, 60, 60],
  ['android', 700, 434, 60, 60],
  ['ios', 800, 496, 100, 100],
  ['ios', 801, 496.62, 100, 110],
])('on %s, %d high, the hero is %d, the headers %d and %d', (os, height, hero, header, homeHeader) => {
  const sizes = load(390, height, os)
  expect(sizes.dynamicHeroHeight).toBeCloseTo(hero, 5)
  expect(sizes.headerHeight).toBe(header)
  expect(sizes.dynamicHeroHeaderHeight).toBe(homeHeader)
})

it('measures tiles and pictures by the width of the screen', () => {
  const { getMenuItemWidth, getMenuItemHeight, getProductImageDimensions } = load(390, 844, 'ios')
  expect([1, 2, 3].map(getMenuItemWidth)).toEqual([123, 250.5, expect.closeTo(379.667, 2)])
  expect([1, 2, 3].map(getMenuItemHeight)).toEqual([115, 245, 375])
  expect(getProductImageDimensions(true)).toEqual({ width: 390, height: expect.closeTo(464.2, 5) as number })
  expect(getProductImageDimensions(false)).toEqual({ width: 370, height: expect.closeTo(246.667, 2) as number })
})
