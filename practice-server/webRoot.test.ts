import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { startServer } from './main'

test('the exported app is served, its own routes included, and nothing beside it', async () => {
  const webRoot = mkdtempSync(join(tmpdir(), 'web-'))
  writeFileSync(join(webRoot, 'index.html'), 'the app')
  writeFileSync(join(webRoot, 'app.js'), 'its code')
  const server = await startServer({ port: 0, webRoot })
  const read = async (path: string) => (await fetch(`http://127.0.0.1:${server.port}${path}`)).text()
  try {
    expect(await read('/')).toBe('the app')
    expect(await read('/carts/k3f9q/Sara%20Ali')).toBe('the app')
    expect(await read('/app.js')).toBe('its code')
    expect(await read('/..%2f..%2fetc/hostname')).toBe('the app')
    expect(await read('/web/privacy_policy')).toContain('Privacy policy')
    expect(await read('/api/v1/nothing')).toContain('errors')
  } finally {
    await server.close()
    rmSync(webRoot, { recursive: true })
  }
})
