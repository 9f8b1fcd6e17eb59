import type { PushMessage } from '../types/notifications'
import type { PushDoor } from './push.types'
import { settings } from './settings'
import { storage } from './storage'

const TOKEN = 'pushToken'

function readMessage(text: unknown): PushMessage | undefined {
  try {
    const message: unknown = JSON.parse(String(text))
    return typeof message === 'object' && message !== null ? message : undefined
  } catch {
    return undefined
  }
}

/** The practice server's stream of events stands in for the phone's push service. */
export const push: PushDoor = {
  isAllowedByPhone: async () => true,
  askPhone: async () => true,
  getPermission: async () => 'authorized',
  requestPermission: async () => 'authorized',
  getToken: async () => {
    const known = await storage.getItem(TOKEN)
    if (known) return known
    const token = `web-${Math.random().toString(36).slice(2)}`
    await storage.setItem(TOKEN, token)
    return token
  },
  forgetToken: () => storage.removeItem(TOKEN),
  listen(sessionToken, onMessage) {
    const customer = new URLSearchParams({ token: settings.API_TOKEN, customer: sessionToken })
    const events = new EventSource(`${settings.API_HOST}/practice/events?${customer.toString()}`)
    events.addEventListener('push', ({ data }) => {
      const message = readMessage(data)
      if (message) onMessage(message)
    })
    return () => events.close()
  },
}
