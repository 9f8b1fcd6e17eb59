import { test as base } from '@playwright/test'
import { randomUUID } from 'node:crypto'

export type App = {
  /** Opens the app in a world of its own, at the practice server that the page comes from. */
  open: (path?: string) => Promise<void>
  /** A control of the practice server for that world: `app.control('PATCH /settings', { deliveryFee: 0 })`. */
  control: (call: string, body?: object) => Promise<unknown>
  /** Makes one of its customers the one who is signed in; the app must be open. */
  signIn: (id: number) => Promise<void>
}

export const test = base.extend<{ app: App }>({
  app: async ({ page, request, baseURL }, provide) => {
    const token = `journey-${randomUUID()}`
    const headers = { Authorization: `Bearer ${token}` }
    await provide({
      open: async (path = '/') => {
        // As for customers the server is another host than the page's: one that hangs leaves connections for the app's code.
        const host = (baseURL ?? '').replace('localhost', '127.0.0.1')
        await page.goto(`${path}?${new URLSearchParams({ token, host })}`)
      },
      control: async (call, data) => {
        const [method, path] = call.split(' ')
        const answer = await request.fetch(`/practice${path}`, { method, data, headers })
        return answer.json() as Promise<unknown>
      },
      signIn: async id => {
        const known = { ...headers, 'TARVEN-Auth-Token': `tok-${id}` }
        const customer: unknown = await (
          await request.put('/api/v1/users', { data: { user: {} }, headers: known })
        ).json()
        await page.evaluate(payload => tarven.store.dispatch({ type: 'LOGIN_USER_DONE', payload }), customer)
      },
    })
  },
})

export { expect } from '@playwright/test'
