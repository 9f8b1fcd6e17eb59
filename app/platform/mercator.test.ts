import { fitCamera, TILE, toWorld } from './mercator'

test('both markers stand inside the insets', () => {
  const size = { width: 390, height: 120 }
  const inset = { top: 55, bottom: 45, left: 40, right: 20 }
  const places = [
    { latitude: 24.7, longitude: 46.6 },
    { latitude: 24.71, longitude: 46.75 },
  ]
  const { middle, zoom } = fitCamera(places, size, inset)
  const center = toWorld(middle)
  for (const place of places.map(toWorld)) {
    const x = (place.x - center.x) * TILE * 2 ** zoom + size.width / 2
    const y = (place.y - center.y) * TILE * 2 ** zoom + size.height / 2
    expect(x).toBeGreaterThanOrEqual(inset.left - 0.5)
    expect(x).toBeLessThanOrEqual(size.width - inset.right + 0.5)
    expect(y).toBeGreaterThanOrEqual(inset.top - 0.5)
    expect(y).toBeLessThanOrEqual(size.height - inset.bottom + 0.5)
  }
})

test('one place alone is shown from near by', () => {
  const place = { latitude: 24.7, longitude: 46.6 }
  const { middle, zoom } = fitCamera([place], { width: 390, height: 300 }, { top: 0, bottom: 0, left: 0, right: 0 })
  expect(zoom).toBe(19)
  expect(middle.latitude).toBeCloseTo(place.latitude)
})
