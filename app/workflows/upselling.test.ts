import { allUpsellingProducts, getIfUpsellingProductsLoading } from '../selectors/upselling'
import { doListUpsellingProducts, doSetUpsellingProducts } from '../state/catalogue'
import { setCountry } from '../state/location'
import { prepareApp } from '../testing/app'

const openApp = prepareApp()

it('suggestions come for the country, in the language of the customer', async () => {
  const app = await openApp({ customer: 505, before: [setCountry('SA')] })
  app.dispatch(doListUpsellingProducts())
  expect(getIfUpsellingProductsLoading(app.state())).toBe(true)
  await app.action(doSetUpsellingProducts)
  expect(allUpsellingProducts(app.state())[0]).toMatchObject({ productId: 130 })
  expect(await app.requests('GET /suggested_items')).toMatchObject([
    { query: { country: 'SA' }, headers: { 'accept-language': 'ar' } },
  ])
})

it('without signal there are none, and none are waited for', async () => {
  const app = await openApp()
  await app.ask('POST /practice/scenario', { match: 'GET /suggested_items', drop: true, times: 2 })
  app.dispatch(doListUpsellingProducts())
  expect((await app.action(doSetUpsellingProducts)).payload).toEqual([])
  expect(getIfUpsellingProductsLoading(app.state())).toBe(false)
})
