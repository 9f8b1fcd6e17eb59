// What `npm run android` and `npm run ios` need of the phones' own tools.
import { execFile, spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { homedir, networkInterfaces } from 'node:os'
import { join } from 'node:path'
import { setTimeout as sleep } from 'node:timers/promises'
import { promisify } from 'node:util'
import { stop } from './ready.mjs'

const { env } = process

const sdk =
  env.ANDROID_HOME ||
  env.ANDROID_SDK_ROOT ||
  ['Library/Android/sdk', 'Android/Sdk', 'Android/sdk', 'AppData/Local/Android/Sdk']
    .map(path => join(homedir(), path))
    .find(existsSync)
const adb = sdk ? join(sdk, 'platform-tools', 'adb') : 'adb'
// The build itself looks only here.
if (sdk) env.ANDROID_HOME = sdk
const java = env.JAVA_HOME ? join(env.JAVA_HOME, 'bin', 'java') : 'java'

/** A program, a question, what to do where it doesn't answer, and where a version matters, how the answer must begin. */
const tools = {
  android: [
    [adb, 'version', 'An Android build needs the Android SDK: install Android Studio, or set ANDROID_HOME to its SDK.'],
    [
      java,
      '-version',
      'An Android build needs Java 17 or newer: install a JDK, or set JAVA_HOME to that of Android Studio.',
    ],
  ],
  ios: [
    [
      'xcodebuild',
      '-version',
      "An iPhone build needs Xcode 26, since an app built with a newer one ends at its start: install it on a Mac from Apple's site for developers, and open it once.",
      'Xcode 26',
    ],
  ],
}

/** Stops with one sentence where something is missing. */
export function requireTools(phone) {
  if (!tools[phone]) stop(`There are the phones "android" and "ios", not "${phone}".`)
  for (const [program, question, advice, beginning = ''] of tools[phone]) {
    const { status, stdout } = spawnSync(program, [question], { encoding: 'utf8' })
    if (status !== 0 || !stdout.startsWith(beginning)) stop(advice)
  }
}

/** The name by which a phone finds this computer. Only an iPhone of its own is neither on it nor led to it by a cable. */
export function getHostFor(phone, options) {
  const isApart = phone === 'ios' && options.some(option => /^(-d|--device)\b/.test(option))
  const addresses = Object.values(networkInterfaces()).flat()
  const own = isApart && addresses.find(({ family, internal }) => family === 'IPv4' && !internal)
  return own ? own.address : 'localhost'
}

/** Leads this port of Android phones to the computer, also of those that are plugged in or started later. */
export async function leadPhonesTo(port) {
  const ask = (...question) =>
    promisify(execFile)(adb, question).then(
      ({ stdout }) => stdout,
      () => undefined,
    )
  for (let led = []; ; await sleep(2000)) {
    const connected = (await ask('devices'))?.match(/^\S+(?=\s+device\b)/gm) ?? []
    led = led.filter(phone => connected.includes(phone))
    for (const phone of connected.filter(phone => !led.includes(phone))) {
      const answer = await ask('-s', phone, 'reverse', `tcp:${port}`, `tcp:${port}`)
      if (answer !== undefined) led.push(phone)
    }
  }
}
