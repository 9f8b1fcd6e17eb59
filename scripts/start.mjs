// Runs the practice ordering server and the app in the browser, and prints the one address to open.
import { spawn } from 'node:child_process'
import { freePort, installPackages, stop } from './ready.mjs'

installPackages()

const serverPort = await freePort(4010)
const appPort = await freePort(8081)
const host = `http://localhost:${serverPort}`
const children = []

function start(args, env) {
  const child = spawn(process.execPath, args, {
    env: { ...process.env, ...env },
    stdio: ['ignore', 'pipe', 'pipe'],
  })
  children.push(child)
  // Without the other one neither is of use.
  child.once('exit', code => process.exit(code ?? 1))
  return child
}

// However this ends: a server that is left behind would keep its port.
process.once('exit', () => children.forEach(child => child.kill()))
for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => process.exit(0))

async function answers(address, seconds) {
  for (let tries = 0; tries < seconds * 4; tries++) {
    const ok = await fetch(address).then(
      answer => answer.ok,
      () => false,
    )
    if (ok) return
    await new Promise(resolve => setTimeout(resolve, 250))
  }
  stop(`Nothing answers at ${address}.`)
}

const server = start(['node_modules/tsx/dist/cli.mjs', 'watch', '--clear-screen=false', 'practice-server/main.ts'], {
  PORT: String(serverPort),
})
server.stderr.pipe(process.stderr)

const app = start(['node_modules/expo/bin/cli', 'start', '--web', '--localhost', '--port', String(appPort)], {
  ENV_NAME: 'development',
  API_HOST: host,
  BROWSER: 'none',
  CI: '0',
  EXPO_OFFLINE: '1',
  // All in one piece: else each part of the app would be compiled only when it is first seen, while the customer waits.
  EXPO_NO_METRO_LAZY: '1',
  EXPO_NO_TELEMETRY: '1',
})
const address = `http://localhost:${appPort}`
app.stdout.on('data', text => {
  // The bundler's own greeting names other addresses; only what went wrong matters here, and not that it finds no debugger.
  if (/error|unable|failed/i.test(text) && !/DevTools/.test(text)) process.stdout.write(text)
})
app.stderr.pipe(process.stderr)

console.log('Starting…')
await answers(`${host}/practice/state?token=practice`, 20)
await answers(address, 60)
// The first request compiles the app: done here, the page opens at once.
const page = await fetch(address).then(answer => answer.text())
const script = page.match(/<script src="([^"]+)"/)?.[1]
if (script) await fetch(new URL(script.replaceAll('&amp;', '&'), address)).then(answer => answer.text())
console.log(`
  The app is ready:  ${address}

  The code in each text message is 1234. Pay with card 4111 1111 1111 1111, any later date and any CVV.
`)
