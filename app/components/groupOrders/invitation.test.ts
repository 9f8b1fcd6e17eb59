import { translate } from '../../i18n/translate'
import { share } from '../../platform/share'
import { shareGroupOrderAsync } from './invitation'

jest.mock('../../platform/share')

test.each([
  ['Sara Ali', 'Sara%20Ali'],
  ['نورة', '%D9%86%D9%88%D8%B1%D8%A9'],
])('%s invites with a link that names the host', async (hostName, encoded) => {
  await shareGroupOrderAsync(hostName, translate, 'k3f9q')
  const { title, text } = jest.mocked(share).mock.lastCall?.[0] ?? {}
  expect(title).toBe('TARVEN Group Order')
  expect(text).toMatch(new RegExp(`^${hostName} invites you[^]+ with ${hostName}\\.\n\\S+/carts/k3f9q/${encoded}$`))
})
