import { startServer } from './main'
import type { PushMessage } from './world'

type Request = { body?: unknown; customer?: number; headers?: Record<string, string> }
type Answer<Body> = { status: number; body: Body; headers: Headers }

/** Opens the event stream at this address. The result waits for its next push message. */
async function openStream(address: string) {
  const reader = (await fetch(address)).body?.pipeThrough(new TextDecoderStream()).getReader()
  // Its first line says that the server listens.
  await reader?.read()
  let text = ''
  return async function readNext(): Promise<PushMessage> {
    const end = text.indexOf('\n\n')
    if (end < 0) {
      const { value } = (await reader?.read()) ?? {}
      if (value === undefined) throw new Error('The stream has ended')
      text += value
      return readNext()
    }
    const data = text.slice(0, end).match(/^event: push\ndata: (.*)$/)?.[1]
    text = text.slice(end + 2)
    return data ? (JSON.parse(data) as PushMessage) : readNext()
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
    const pushes = async (customer: number) => {
      const readNext = await openStream(
        `http://127.0.0.1:${server?.port}/practice/events?token=${world}&customer=tok-${customer}`,
      )
      const messages: PushMessage[] = []
      return async () => {
        // Whatever was sent before this one comes before it, too.
        const last = { customerId: customer, message: { data: { event: 'last' } } }
        await ask('POST /practice/push', { body: last })
        for (let next = await readNext(); next.data['event'] !== 'last'; next = await readNext()) messages.push(next)
        return messages
      }
    }
    return Object.assign(ask, { pushes })
  }
}
