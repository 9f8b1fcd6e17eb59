import { prepareApp } from '../testing/app'
import { refetchCartUtil } from './groupCarts'

const openApp = prepareApp()

test('signed out there are no carts, and the server is not asked', async () => {
  const app = await openApp()
  expect(await refetchCartUtil()).toEqual([])
  expect(await app.requests('GET /carts')).toEqual([])
})
