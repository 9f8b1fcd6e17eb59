import { prepareApp } from '../testing/app'
import { askServer } from './askServer'
import { apiEndpoints } from './endpoints'

const openApp = prepareApp()

test('a refusal that comes as a success is none', async () => {
  const app = await openApp({ customer: 501 })
  await app.ask('POST /practice/scenario', { match: '* /payment_methods/*', status: 200, body: { errors: ['In use'] } })
  await expect(askServer(apiEndpoints.deletePaymentMethod(61))).rejects.toMatchObject({
    response: { data: { errors: ['In use'] } },
  })
})

test('a read that is answered with nothing has failed, a change has not', async () => {
  const app = await openApp({ customer: 501 })
  await app.ask('POST /practice/scenario', { match: '* /orders/*', times: 2, status: 200, body: null })
  await expect(askServer(apiEndpoints.getOrder(900))).rejects.toThrow('empty')
  expect(await askServer(apiEndpoints.deleteOrder(900))).toBe('')
})
