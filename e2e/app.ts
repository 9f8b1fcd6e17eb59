import { test as base } from '@playwright/test'
import { randomUUID } from 'node:crypto'

type App = {
  /** Opens the app in a world of its own, at the practice server that the page comes from. */
  open: (path?: string) => Promise<void>
  /** A control of the practice server for that world: `app.control('PATCH /settings', { deliveryFee: 0 })`. */
  control: (call: string, body?: object) => Promise<unknown>
}

export const test = base.extend<{ app: App }>({
  app: async ({ page, request, baseURL }, provide) => {
    const token = `journey-${randomUUID()}`
    await provide({
      open: async (path = '/') => {
        await page.goto(`${path}?${new URLSearchParams({ token, host: baseURL ?? '' })}`)
      },
      control: async (call, data) => {
        const [method, path] = call.split(' ')
        const answer = await request.fetch(`/practice${path}`, {
          method,
          data,
          headers: { Authorization: `Bearer ${token}` },
        })
        return answer.json() as Promise<unknown>
      },
    })
  },
})

export { expect } from '@playwright/test'
