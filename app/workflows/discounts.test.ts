import { getDiscountsAction } from '../state/discounts'
import { appStateChange } from '../state/session'
import { prepareApp } from '../testing/app'

const openApp = prepareApp()

it('an offer that ended meanwhile is gone when the customer comes back, but not for want of a signal', async () => {
  const app = await openApp({ customer: 501 })
  const getOffers = () => app.state().discountsState.discounts.length
  const comeBack = async (answer: object) => {
    const asked = (await app.requests('GET /discounts')).length
    await app.ask('POST /practice/scenario', { match: 'GET /discounts', times: 2, ...answer })
    app.dispatch(appStateChange('active'))
    return asked
  }
  app.dispatch(getDiscountsAction())
  await app.until(() => getOffers() === 2)

  const asked = await comeBack({ drop: true })
  await app.until(async () => (await app.requests('GET /discounts')).length === asked + 2)
  expect(getOffers()).toBe(2)

  await comeBack({ status: 200, body: [] })
  await app.until(() => getOffers() === 0)
})
