// Runs the practice ordering server and the app: in the browser, with the one address to open, or on a phone:
// node scripts/start.mjs [android | ios] [options of `expo run`]
import { spawn, spawnSync } from 'node:child_process'
import { getHostFor, leadPhonesTo, requireTools } from './phones.mjs'
import { freePort, installPackages, stop } from './ready.mjs'

const [phone, ...options] = process.argv.slice(2)
if (phone) requireTools(phone)
installPackages()

const serverPort = await freePort(4010)
const appPort = await freePort(8081)
const hostName = getHostFor(phone, options)
const host = `http://${hostName}:${serverPort}`
const expo = 'node_modules/expo/bin/cli'
const appEnv = {
  ...process.env,
  ENV_NAME: 'development',
  API_HOST: host,
  BROWSER: 'none',
  CI: '0',
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
}
const children = []

function start(args, env, stdio = ['ignore', 'ignore', 'inherit']) {
  const child = spawn(process.execPath, args, { env, stdio })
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

async function startInBrowser() {
  // All in one piece: else each part of the app would be compiled only when it is first seen, while the customer waits.
  const env = { ...appEnv, EXPO_NO_METRO_LAZY: '1' }
  const args = [expo, 'start', '--web', '--localhost', '--port', String(appPort)]
  const app = start(args, env, ['ignore', 'pipe', 'inherit'])
  const address = `http://localhost:${appPort}`
  app.stdout.on('data', text => {
    // The bundler's own greeting names other addresses; only what went wrong matters here, and not that it finds no debugger.
    if (/error|unable|failed/i.test(text) && !/DevTools/.test(text)) process.stdout.write(text)
  })
  await answers(address, 60)
  // The first request compiles the app: done here, the page opens at once.
  const page = await fetch(address).then(answer => answer.text())
  const script = page.match(/<script src="([^"]+)"/)?.[1]
  if (script) await fetch(new URL(script.replaceAll('&amp;', '&'), address)).then(answer => answer.text())
  return `The app is ready:  ${address}`
}

function startOnPhone() {
  // Else the native project would stay as the first build made it, whatever has changed in app.config.ts.
  const project = [expo, 'prebuild', '--no-install', '--platform', phone]
  const { status } = spawnSync(process.execPath, project, { env: appEnv, stdio: 'inherit' })
  if (status !== 0) stop('The native project could not be written.')
  if (phone === 'android') void leadPhonesTo(serverPort)
  start([expo, `run:${phone}`, '--port', String(appPort), ...options], appEnv, 'inherit')
  return `The app is being built. Its ordering server:  ${host}`
}

console.log('Starting…')
const server = ['node_modules/tsx/dist/cli.mjs', 'watch', '--clear-screen=false', 'practice-server/main.ts']
start(server, {
  ...process.env,
  PORT: String(serverPort),
  // Phones that are told another name of this computer come from outside.
  ...(hostName !== 'localhost' && { HOST: '0.0.0.0' }),
})
await answers(`${host}/practice/state?token=practice`, 20)
console.log(`
  ${await (phone ? startOnPhone() : startInBrowser())}

  The code in each text message is 1234. Pay with card 4111 1111 1111 1111, any later date and any CVV.
`)
