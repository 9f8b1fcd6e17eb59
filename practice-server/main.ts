import { serve, type ServerType } from '@hono/node-server'
import { createApp } from './app'
import { createWorlds } from './worlds'

/** Milliseconds between two looks at what has fallen due. */
const TICK = 250

type Options = { port?: number; host?: string; webRoot?: string; pace?: number }

/** Port 0 takes a free one. */
export function startServer({ port = 4010, host = '127.0.0.1', webRoot, pace = 1 }: Options = {}) {
  const worlds = createWorlds(pace)
  const ticking = setInterval(() => worlds.tick(), TICK)
  return new Promise<{ port: number; close: () => Promise<void> }>((resolve, reject) => {
    const server: ServerType = serve({ fetch: createApp(worlds, webRoot).fetch, port, hostname: host }, address =>
      resolve({ port: address.port, close }),
    )
    server.once('error', (error: Error) => {
      clearInterval(ticking)
      reject(error)
    })
    function close() {
      clearInterval(ticking)
      // Event streams would hold it open for ever.
      if ('closeAllConnections' in server) server.closeAllConnections()
      return new Promise<void>(done => server.close(() => done()))
    }
  })
}

if (require.main === module) {
  const env: Record<string, string | undefined> = process.env
  startServer({
    port: env['PORT'] ? Number(env['PORT']) : undefined,
    host: env['HOST'] || undefined,
    webRoot: env['WEB_ROOT'] || undefined,
    pace: env['PRACTICE_PACE'] ? Number(env['PRACTICE_PACE']) : undefined,
  }).then(
    ({ port }) => console.log(`The practice ordering server listens at http://localhost:${port}`),
    (error: Error) => {
      console.error(`The practice ordering server could not start: ${error.message}`)
      process.exit(1)
    },
  )
}
