/*
 * Delivers push messages to customers over server-sent events. An open GET /practice/events
 * registers a listener in world.listeners under the customer's id, and sendPush hands a message to
 * each listener found there. Messages come from tellCustomer or from POST /practice/push; with
 * nobody listening they are lost, as nothing is queued.
 */
import { streamSSE } from 'hono/streaming'
import { z } from 'zod'
import type { Names } from '../app/types/languages'
import { findById, idField, ok, readBody, refuse, type Api } from './requests'
import { texts } from './seed/texts'
import { say, type PushMessage, type World } from './world'

const KEEP_OPEN = 15_000

function sendPush(world: World, customerId: number, message: PushMessage) {
  for (const listener of world.listeners.get(customerId) ?? []) listener(message)
}

/** Tells a customer that something of theirs has changed, unless the settings keep push messages off. */
export function tellCustomer(
  world: World,
  customerId: number,
  data: Record<string, string>,
  title: Names,
  body: Names = title,
) {
  const customer = world.customers.find(({ id }) => id === customerId)
  // Only this way heeds the push setting; POST /practice/push sends regardless.
  if (!customer || !world.settings.push) return
  const locale = customer.preferredLocale ?? 'en'
  sendPush(world, customerId, { notification: { title: say(title, locale), body: say(body, locale) }, data })
}

function listen(world: World, customerId: number, listener: (message: PushMessage) => void) {
  const listeners = world.listeners.get(customerId) ?? new Set()
  world.listeners.set(customerId, listeners.add(listener))
  return () => {
    listeners.delete(listener)
    // The last listener takes the set with it, so the map keeps no entry for a customer whose
    // streams are all closed.
    if (listeners.size === 0) world.listeners.delete(customerId)
  }
}

const pushed = z.object({
  customerId: idField,
  message: z.object({
    notification: z.object({ title: z.string(), body: z.string() }).optional(),
    data: z.record(z.string(), z.string()).default({}),
  }),
})

export function push(api: Api) {
  api.get('/practice/events', c => {
    const { world } = c.var
    const token = c.req.query('customer')
    // The customer parameter is the remember token, not the id.
    const customer =
      world.customers.find(({ rememberToken }) => rememberToken === token) ??
      refuse(401, { errors: [texts.signInAgain] })
    return streamSSE(c, stream => {
      const stop = listen(world, customer.id, message => {
        void stream.writeSSE({ event: 'push', data: JSON.stringify(message) })
      })
      // A line that begins with a colon is a comment in an event stream: clients ignore it, but it
      // keeps an idle connection busy.
      const keepOpen = setInterval(() => void stream.write(':\n\n'), KEEP_OPEN)
      void stream.write(':\n\n')
      // streamSSE closes the stream once this promise settles, so it stays pending until the
      // client leaves.
      return new Promise(resolve =>
        stream.onAbort(() => {
          stop()
          clearInterval(keepOpen)
          resolve()
        }),
      )
    })
  })

  api.post('/practice/push', c => {
    const { customerId, message } = readBody(c, pushed)
    sendPush(c.var.world, findById(c.var.world.customers, customerId).id, message)
    return c.json(ok)
  })
}
