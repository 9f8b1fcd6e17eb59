/*
 * Assembles the server for a set of worlds. A request passes CORS, then enterWorld, then the
 * routes, and what they throw ends in onError. Hono runs matching handlers in the order of their
 * registration, so the order of the calls here is the flow of control: middleware first, files
 * last.
 */
import { serveStatic } from '@hono/node-server/serve-static'
import { Hono } from 'hono'
import { cors } from 'hono/cors'
import { account } from './account'
import { cardGateway, paymentModules } from './bank'
import { bankPages, paymentStatus } from './bankPages'
import { cardTokens } from './cardTokens'
import { cars } from './cars'
import { carts } from './carts'
import { checkout } from './checkout'
import { controls } from './controls'
import { enterWorld } from './enterWorld'
import { favoriteLists, favoriteOrders } from './favorites'
import { menu } from './menu'
import { orderControls } from './orderControls'
import { orders } from './orders'
import { payments } from './payments'
import { pictures } from './pictures'
import { places } from './places'
import { privacyPolicy } from './privacyPolicy'
import { push } from './push'
import { Refusal, type Api } from './requests'
import { texts } from './seed/texts'
import { say } from './world'
import type { Worlds } from './worlds'

export function createApp(worlds: Worlds, webRoot?: string): Api {
  const app: Api = new Hono()
  // Before enterWorld, so that a preflight is answered without a world and refusals carry the
  // headers too. Date has to be exposed by name, or a page of another origin can't read it.
  app.use(
    cors({
      origin: '*',
      allowMethods: ['GET', 'POST', 'PUT', 'PATCH', 'DELETE'],
      maxAge: 600,
      exposeHeaders: ['Date'],
    }),
  )
  app.use(enterWorld(worlds))

  // The ordering server's addresses begin with their version: api.get('/v1/config', …).
  const api: Api = new Hono()
  for (const register of [account, menu, places, orders, carts, favoriteLists, favoriteOrders, cars]) register(api)
  for (const register of [payments, paymentStatus, checkout]) register(api)
  // route() copies the routes registered so far, so a register call on api has to stand above this
  // line.
  app.route('/api', api)

  // All others begin at the root: app.post('/practice/push', …).
  for (const register of [controls(worlds), pictures, privacyPolicy, push]) register(app)
  for (const register of [orderControls, cardGateway, bankPages, cardTokens, paymentModules]) register(app)

  if (webRoot) {
    // When no file fits, serveStatic passes the request on to the handler below.
    app.get('*', serveStatic({ root: webRoot }))
    // The app's own routes are no files.
    app.get('*', serveStatic({ root: webRoot, path: 'index.html' }))
  }

  app.notFound(c => c.json({ errors: [say(texts.notFound, c.var.locale)] }, 404))
  app.onError((error, c) => {
    // A Refusal brings its own status and words; other errors are logged and become a 500.
    if (error instanceof Refusal) return c.json(error.in(c.var.locale), error.status)
    console.error(error)
    return c.json({ error: error.message }, 500)
  })
  return app
}
