import { prepareApp } from '../testing/app'
import { refetchCartUtil } from './groupCarts'

const openApp = prepareApp()

test('signed out there are no carts, and the server is not asked', async () => {
  const app = await openApp()
  expect(await refetchCartUtil()).toEqual([])
  expect(await app.requests('GET /carts')).toEqual([])
})

test('what nobody has chosen may be missing from the list', async () => {
  const app = await openApp({ customer: 501 })
  const body = [{ id: 1, baskets: [{ id: 2 }, { id: 3, items: [{ id: 4, choices: null }] }] }]
  await app.ask('POST /practice/scenario', { match: 'GET /carts', status: 200, body })
  const items = [{ id: 4, choices: [], comboChoices: [] }]
  expect((await refetchCartUtil())[0]?.baskets).toEqual([
    { id: 2, items: [] },
    { id: 3, items },
  ])
})
