import { openLink } from '../platform/links'
import { contactCustomerCare } from './contactCustomerCare'

jest.mock('../platform/device', () => ({ device: {} }))
jest.mock('../platform/links')
jest.mock('../platform/settings', () => ({ settings: { CUSTOMER_CARE_SA: '920 000 000', CUSTOMER_CARE_AE: '800 1' } }))

it.each([
  ['SA', 'tel:920000000', true],
  ['AE', 'tel:8001', true],
  ['SA', 'tel:920000000', false],
  [undefined, 'tel:', true],
])('calls the number of %s and reports only a call that opened', async (country, link, opens) => {
  jest.mocked(openLink).mockResolvedValue(opens)
  const dispatch = jest.fn()
  contactCustomerCare(country, dispatch)()
  await new Promise(setImmediate)
  expect(openLink).toHaveBeenLastCalledWith(link)
  expect(dispatch.mock.calls).toEqual(opens ? [[{ type: 'CUSTOMER_CARE_CONTACT' }]] : [])
})
