import { device } from '../platform/device'
import { appStateChange } from '../state/session'
import { getAppVersions, setAppVersions, setShouldUpgrade } from '../state/versions'
import { prepareApp } from '../testing/app'

const openApp = prepareApp()

beforeEach(() => void Object.assign(device, { readableVersion: '2.14.0.512' }))

it.each([
  ['2.14.0', false],
  ['2.15', true],
])('a minimum of %s forces an upgrade: %s', async (minimumVersion, isForced) => {
  const app = await openApp()
  await app.ask('PATCH /practice/settings', { minimumVersion })
  app.dispatch(getAppVersions())
  await app.action(setShouldUpgrade)
  expect(app.state().versionState.shouldUpgrade).toBe(isForced)
})

it('the minimum of another platform forces nothing', async () => {
  const app = await openApp()
  const body = [{ appName: 'Customer App iOS', minimum: '9.0.0' }]
  await app.ask('POST /practice/scenario', { match: 'GET /app_versions', status: 200, body })
  app.dispatch(getAppVersions())
  expect((await app.action(setShouldUpgrade)).payload).toBe(false)
})

it('back in the foreground the kept answer is enough', async () => {
  const app = await openApp()
  app.dispatch(getAppVersions())
  await app.action(setAppVersions)
  app.dispatch(appStateChange('active'))
  await app.until(() => app.actions().filter(type => type === setAppVersions.type).length === 2)
  expect(await app.requests('GET /app_versions')).toHaveLength(1)
})

it('an answer that comes late does not take back what the server has demanded', async () => {
  const app = await openApp()
  await app.ask('POST /practice/scenario', { match: 'GET /app_versions', delayMs: 30 })
  app.dispatch(getAppVersions())
  app.dispatch(setShouldUpgrade(true))
  await app.action(setAppVersions)
  expect(app.state().versionState.shouldUpgrade).toBe(true)
})
