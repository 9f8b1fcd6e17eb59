import { getTranslator } from '../i18n/translate'
import { getShareOrderText } from './shareOrder'
import { getMapUrl } from './webLinks'

jest.mock('../platform/settings', () => ({ settings: { MAPS_WEB_ADDRESS: 'https://maps.example' } }))

const t = getTranslator('en')
const directions =
  'https://maps.example/maps/dir/?api=1&travelmode=driving&dir_action=navigate&destination=24.7%2C-46.675'
const branch = { name: 'Olaya', city: 'Riyadh', addressDescription: 'Olaya Street', latitude: 24.7, longitude: -46.675 }

it.each([
  [branch, `Olaya, Riyadh\nOlaya Street\n\n${directions}`],
  [{ ...branch, city: '', addressDescription: '' }, `\n${directions}`],
  [{ ...branch, latitude: 0 }, 'Olaya, Riyadh\nOlaya Street\n'],
  [undefined, ''],
])('tells the way to %j', (branch, text) => {
  expect(getShareOrderText({ tarvenIdentifier: '1042', branch }, t, 'en')).toBe(
    `TARVEN Pickup Order:\n\nOrder # 1042\n\n${text}`,
  )
})

it('writes the number in Arabic digits, and nothing without an order', () => {
  expect(getShareOrderText({ tarvenIdentifier: '1042' }, t, 'ar')).toContain('١٠٤٢')
  expect(getShareOrderText(undefined, t, 'en')).toBe('')
})

it("opens Huawei's own map app on its phones", () => {
  expect(getMapUrl(24.7, 46.675, 'HMS')).toBe('mapapp://navigation?daddr=24.7,46.675')
  expect(getMapUrl(24.7, -46.675, 'GMS')).toBe(directions)
})
