import { fitCamera, followKey, TILE, toWorld } from './mercator'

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

test('the arrow keys move what the map shows, the other way back, and it can be seen from farther away', () => {
  const camera = { middle: { latitude: 24.7, longitude: 46.6 }, zoom: 15 }
  const east = followKey(camera, 'ArrowRight')!
  expect(east.middle.longitude).toBeGreaterThan(camera.middle.longitude)
  expect(east.middle.latitude).toBeCloseTo(camera.middle.latitude)
  expect(followKey(camera, 'ArrowUp')!.middle.latitude).toBeGreaterThan(camera.middle.latitude)
  expect(followKey(east, 'ArrowLeft')!.middle.longitude).toBeCloseTo(camera.middle.longitude)
  expect(followKey(camera, '-')!.zoom).toBe(14)
  expect(followKey(camera, 'Tab')).toBeUndefined()
})
