import { setTimeout as sleep } from 'node:timers/promises'
import { startServer } from './main'
import type { PushMessage } from './world'

type Request = { body?: unknown; customer?: number; headers?: Record<string, string> }
type Answer<Body> = { status: number; body: Body; headers: Headers }

/** Collects what the event stream at this address pushes from now on; the result waits for what is still on its way. */
async function collectPushes(address: string) {
  const messages: PushMessage[] = []
  const reader = (await fetch(address)).body?.pipeThrough(new TextDecoderStream()).getReader()
  // Its first line says that the server listens.
  await reader?.read()
  const collect = async (rest = ''): Promise<void> => {
    const part = await reader?.read().catch(() => undefined)
    if (!part || part.done) return
    const events = (rest + part.value).split('\n\n')
    for (const event of events.slice(0, -1)) {
      const data = event.match(/^event: push\ndata: (.*)$/)?.[1]
      if (data) messages.push(JSON.parse(data) as PushMessage)
    }
    return collect(events.at(-1))
  }
  void collect()
  return async () => {
    await sleep(100)
    return messages
  }
}

/**
 * Runs the server for the tests of one file. Each call of the result opens a world of its own and gives the function
 * that asks in it: `ask('POST /v1/baskets', { customer: 501, body })`. An empty answer has the body undefined.
 * `await ask.pushes(501)` gives a function that tells which push messages that customer has had since.
 */
export function servePractice() {
  let server: Awaited<ReturnType<typeof startServer>> | undefined
  beforeAll(async () => {
    server = await startServer({ port: 0 })
  })
  afterAll(() => server?.close())

  let worlds = 0
  return () => {
    const world = `test-${++worlds}`
    const ask = async <Body = unknown>(
      call: string,
      { body, customer, headers }: Request = {},
    ): Promise<Answer<Body>> => {
      const [method, path = ''] = call.split(' ')
      const address = `http://127.0.0.1:${server?.port}${/^\/v\d\//.test(path) ? '/api' : ''}${path}`
      const answer = await fetch(address, {
        method,
        headers: {
          Authorization: `Bearer ${world}`,
          ...(customer && { 'TARVEN-Auth-Token': `tok-${customer}` }),
          ...headers,
        },
        body: typeof body === 'string' ? body : JSON.stringify(body),
      })
      const text = await answer.text()
      const isJson = answer.headers.get('Content-Type')?.includes('json') && text !== ''
      return {
        status: answer.status,
        body: (isJson ? JSON.parse(text) : text || undefined) as Body,
        headers: answer.headers,
      }
    }
    const pushes = (customer: number) =>
      collectPushes(`http://127.0.0.1:${server?.port}/practice/events?token=${world}&customer=tok-${customer}`)
    return Object.assign(ask, { pushes })
  }
}
