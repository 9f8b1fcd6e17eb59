/** Headers without a value are left out. */
export type HttpRequest = { headers?: Record<string, string | undefined>; body?: object; signal?: AbortSignal }

/** The server has refused. Where no answer came at all, the failure is that of `fetch`. */
export class HttpFailure extends Error {
  readonly status: number

  constructor(readonly response: { status: number; data: unknown }) {
    super(`Answered with ${response.status}`)
    this.status = response.status
  }
}

/** An empty answer and what isn't JSON stay texts. */
function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

/** Sends one request and gives the body of the answer. */
export async function send<Answer>(method: string, address: string, { headers = {}, body, signal }: HttpRequest = {}) {
  const given = new Headers()
  for (const [name, value] of Object.entries(headers)) if (value !== undefined) given.set(name, value)
  const answer = await fetch(address, { method, headers: given, body: body && JSON.stringify(body), signal })
  const data = parse(await answer.text())
  if (!answer.ok) throw new HttpFailure({ status: answer.status, data })
  // A hotel's network answers every request with a page of its own, as a success.
  if (typeof data === 'string' && data !== '') throw new Error('The answer is a page')
  return data as Answer
}
