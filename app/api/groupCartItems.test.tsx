import { startServer } from '../../practice-server/main'
import { settings } from '../platform/settings'
import { createCart } from './groupCarts'

it('tries', async () => {
  const server = await startServer({ port: 0 })
  settings.API_HOST = `http://127.0.0.1:${server.port}`
  const answer = await createCart({ cart: { deliveryMethod: 'pickup', branchId: 11 } }).catch((e: Error) => e)
  console.log(answer)
  const { createApiClient } = await import('./client')
  console.log(await createApiClient().get('/config').then(a => Object.keys(a.data as object), (e: unknown) => e))
  await server.close()
})
