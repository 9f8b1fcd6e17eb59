import type { HttpBindings } from '@hono/node-server'
import type { Context, Hono } from 'hono'
import type { ContentfulStatusCode } from 'hono/utils/http-status'
import { z } from 'zod'
import type { Locale, Names } from '../app/types/languages'
import { texts } from './seed/texts'
import { say, type Customer, type World } from './world'

/** What every handler finds beside its request: the caller's own world, the language and the JSON body. */
export type Asked = { Bindings: HttpBindings; Variables: { world: World; locale: Locale; body: unknown } }
export type Api = Hono<Asked>
export type Call = Context<Asked>

export const ok = { status: 'ok' }

/** Its texts are sent in the caller's language; plain ones stay as they are. */
type RefusalBody = { message?: Names | string; error?: Names | string; errors?: (Names | string)[] }

export class Refusal extends Error {
  constructor(
    readonly status: ContentfulStatusCode,
    readonly body: RefusalBody,
  ) {
    super('Refused')
  }

  in(locale: Locale) {
    const { message, error, errors } = this.body
    return {
      message: message && say(message, locale),
      error: error && say(error, locale),
      errors: errors?.map(text => say(text, locale)),
    }
  }
}

/** Ends the request with this answer, from however deep in a handler. */
export function refuse(status: ContentfulStatusCode, body: RefusalBody): never {
  throw new Refusal(status, body)
}

export const notFound = () => refuse(404, { errors: [texts.notFound] })

/** The wanted one, or 404. Ids come as text as often as as numbers. */
export function findById<Thing extends { id: number }>(things: Thing[], id: string | number | undefined): Thing {
  return things.find(thing => thing.id === Number(id)) ?? notFound()
}

export function findCustomer(c: Call): Customer | undefined {
  const token = c.req.header('TARVEN-Auth-Token')
  return token ? c.var.world.customers.find(customer => customer.rememberToken === token) : undefined
}

/** The signed-in customer, or 401. */
export const requireCustomer = (c: Call) => findCustomer(c) ?? refuse(401, { errors: [texts.signInAgain] })

/** An id that may come as a number or as text. */
export const idField = z.union([z.number(), z.string().regex(/^\d+$/)]).transform(Number)

function read<Shape extends z.ZodType>(value: unknown, shape: Shape): z.output<Shape> {
  const result = shape.safeParse(value)
  if (result.success) return result.data
  return refuse(422, {
    errors: result.error.issues.map(issue => `${issue.path.join('.') || 'body'}: ${issue.message}`),
  })
}

/** The JSON body in the given shape, or 422 with what is wrong. */
export const readBody = <Shape extends z.ZodType>(c: Call, shape: Shape) => read(c.var.body, shape)

/** The query in the given shape, or 422. Everything in it is text: use `z.coerce.number()` for numbers. */
export const readQuery = <Shape extends z.ZodType>(c: Call, shape: Shape) => read(c.req.query(), shape)

export const pointShape = z.object({ latitude: z.coerce.number(), longitude: z.coerce.number() })

/** The point in the query, when both coordinates are there. */
export function readPoint(c: Call) {
  const { latitude, longitude } = c.req.query()
  return latitude && longitude ? readQuery(c, pointShape) : undefined
}

const page = z.object({ page: z.coerce.number().int().positive().default(1) })

/** A page past the end is empty: the app asks on until it gets one. */
export function pageOf<Thing>(c: Call, things: Thing[], size: number) {
  const end = readQuery(c, page).page * size
  return things.slice(end - size, end)
}

/** For addresses that are used outside this request: pictures, bank pages. */
export const originOf = (c: Call) => new URL(c.req.url).origin
