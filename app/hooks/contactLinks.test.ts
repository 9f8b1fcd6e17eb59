import { device } from '../platform/device'
import { canOpenLink, openLink } from '../platform/links'
import { callPhoneNumber, getPhoneUrl } from './contactLinks'

jest.mock('../platform/device', () => ({ device: { hasHms: false } }))
jest.mock('../platform/links')

afterEach(() => jest.resetAllMocks())

it('drops the blanks of a shown number', () => {
  expect(getPhoneUrl('920 000\u00a0000')).toBe('tel:920000000')
})

it.each([
  ['a phone that can', true, false, 1],
  ['a phone that cannot', false, false, 0],
  ["a phone with Huawei's services that says it cannot", false, true, 1],
])('dials on %s', async (_name, canDial, hasHms, calls) => {
  jest.replaceProperty(device, 'hasHms', hasHms)
  jest.mocked(canOpenLink).mockResolvedValue(canDial)
  await callPhoneNumber('+966 51')
  expect(jest.mocked(openLink).mock.calls).toEqual(Array(calls).fill(['tel:+96651']))
})
