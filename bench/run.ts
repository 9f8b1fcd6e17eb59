// Measures the budgets of the app in one run. Sizes, counts and ratios can fail it; times are only told, since machines differ.
import { chromium, type Browser } from '@playwright/test'
import { spawnSync } from 'node:child_process'
import { resolve } from 'node:path'
import { gzipSync } from 'node:zlib'
import { addGroupCartToBasket, editBasket } from '../app/state/basket'
import { doSetProducts } from '../app/state/catalogue'
import { modifyOptions } from '../app/state/itemOptions'
import { makeOption, makeProduct } from '../app/testing/catalogue'
import type { MenuEntry } from '../app/types/catalogue'
import { startServer } from '../practice-server/main'
import { findChromium } from '../scripts/ready.mjs'
import { countRenders, markFirst, watchFrames } from './inPage'

/** More than React does for the open basket: what runs once for each product stands out. */
const PRODUCTS = 1000
const LINES = 50
const OPTIONS = 30
const STARTS = 9
const SCROLLS = 5
const SLOWNESS = 4
/** Milliseconds. */
const FRAME = 1000 / 60

const APP = 'dist/web'
const EMPTY_APP = 'dist/empty'
/** Of all that can be pressed only the tiles of the menu name a price. */
const TILE = '[role="button"][aria-label*="﷼"]'
const EMPTY_TEXT = '[role="heading"]'

function run(args: string[], cwd = '.') {
  const env = { ...process.env, ENV_NAME: 'staging', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' }
  const { status } = spawnSync(process.execPath, args, { env, cwd, stdio: ['ignore', 'ignore', 'inherit'] })
  if (status !== 0) process.exit(1)
}

/** Both by the same export. */
function build() {
  run(['scripts/export.mjs', 'web'])
  const args = ['export', '--platform', 'web', '--output-dir', resolve(EMPTY_APP)]
  run([resolve('node_modules/expo/bin/cli'), ...args], 'bench/emptyApp')
}

/** Opens a page and waits for its first element of interest. */
async function open(browser: Browser, address: string, awaited: string) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, hasTouch: true, locale: 'en-US' })
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  // The compiler of this script names every function by a call that the page doesn't know.
  await page.addInitScript('globalThis.__name = part => part')
  await page.addInitScript(countRenders, TILE)
  await page.addInitScript(markFirst, awaited)
  await page.goto(address)
  await page.waitForFunction(() => performance.getEntriesByName('first').length > 0)
  const { start, scripts } = await page.evaluate(() => {
    const loaded = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
    // Since the navigation to the page.
    const start = performance.getEntriesByName('first')[0]?.startTime ?? NaN
    const found = loaded.filter(({ name, responseEnd }) => name.endsWith('.js') && responseEnd < start)
    return { start, scripts: found.map(({ name }) => name) }
  })
  return { page, devtools, start, scripts, close: () => context.close() }
}

type Opened = Awaited<ReturnType<typeof open>>

/** Kilobytes over the wire. */
async function weigh({ scripts }: Opened) {
  const bodies = await Promise.all(scripts.map(async address => (await fetch(address)).arrayBuffer()))
  return bodies.reduce((sum, body) => sum + gzipSync(body, { level: 9 }).length, 0) / 1000
}

const getMedian = (times: number[]) => times.sort((one, other) => one - other)[Math.floor(times.length / 2)] ?? NaN

/**
 * In turns, so that whatever else the machine does slows both. Without the browser's brake, which slows the page's own
 * thread alone and would flatter a page that has others work for it.
 */
async function compareStarts(browser: Browser, host: string, emptyHost: string) {
  const starts: { app: number[]; empty: number[] } = { app: [], empty: [] }
  for (let time = 1; time <= STARTS; time++) {
    const empty = await open(browser, emptyHost, EMPTY_TEXT)
    starts.empty.push(empty.start)
    await empty.close()
    const app = await open(browser, `${host}/?host=${host}&token=start-${time}`, TILE)
    starts.app.push(app.start)
    await app.close()
  }
  return { app: getMedian(starts.app), empty: getMedian(starts.empty) }
}

/** Opens the app with a menu of our own, in a world of its own on the practice server. */
async function openLongMenu(browser: Browser, host: string) {
  const world = 'long-menu'
  async function ask(call: string, body?: object): Promise<unknown> {
    const [method, path] = call.split(' ')
    const headers = { Authorization: `Bearer ${world}` }
    return (await fetch(`${host}${path}`, { method, headers, body: JSON.stringify(body) })).json()
  }
  const known = (await ask('GET /api/v1/menu_items')) as MenuEntry[]
  const menu = Array.from({ length: PRODUCTS }, (_, index) => {
    const entry = known[index % known.length]!
    return {
      ...entry,
      // Photographs, as on a real menu: a browser draws the practice server's own pictures line by line.
      imageUrl: entry.imageUrl.replace('.svg', '.png'),
      product: { ...entry.product, id: index + 1, name: `Dish ${index + 1}` },
    }
  })
  const answers = [
    { match: 'GET /menu_items', times: 99, body: menu },
    { match: 'GET /products', times: 1, body: menu.map(({ product }) => product) },
    { match: 'GET /products', times: 99, body: [] },
  ]
  for (const answer of answers) await ask('POST /practice/scenario', { status: 200, ...answer })

  const opened = await open(browser, `${host}/?host=${host}&token=${world}`, TILE)
  await opened.page.getByRole('button', { name: 'Skip for now' }).click()
  await opened.page.waitForLoadState('networkidle')
  return opened
}

/**
 * What an action sets going: components drawn, those in tiles, and how often the busiest function runs. The fewest of
 * several tries, since the clocks and the carousel of the page go on meanwhile.
 */
async function measureActions({ page, devtools }: Opened, actions: object[]) {
  await devtools.send('Profiler.enable')
  await devtools.send('Profiler.startPreciseCoverage', { callCount: true, detailed: true })
  const fewest = { renders: Infinity, tiles: Infinity, calls: Infinity }
  for (const action of actions) {
    await devtools.send('Profiler.takePreciseCoverage')
    const drawn = await page.evaluate(async sent => {
      bench.takeRenders()
      tarven.store.dispatch(sent)
      await new Promise(resolve => setTimeout(resolve))
      return bench.takeRenders()
    }, action)
    const { result } = await devtools.send('Profiler.takePreciseCoverage')
    const calls = result.flatMap(({ functions }) => functions.map(({ ranges }) => ranges[0]?.count ?? 0))
    fewest.renders = Math.min(fewest.renders, drawn.renders)
    fewest.tiles = Math.min(fewest.tiles, drawn.tiles)
    fewest.calls = Math.min(fewest.calls, Math.max(...calls))
  }
  await devtools.send('Profiler.disable')
  return fewest
}

const basket = addGroupCartToBasket(
  Array.from({ length: LINES }, (_, index) => ({ id: index + 1, item: { id: index + 1 }, quantity: 1 })),
)
const morePieces = [2, 3, 4, 5, 6].map(quantity => editBasket({ lineId: 7, item: makeProduct({ id: 7 }), quantity }))
const unhandled = morePieces.map(() => ({ type: 'NOBODY_HANDLES_THIS' }))

/** A dish with many options, and taps on one of them. */
const manyOptions = doSetProducts([
  makeProduct({ id: 101, options: Array.from({ length: OPTIONS }, (_, index) => makeOption(index + 1)) }),
])
const choices = [2, 1, 2, 1, 2].map(choiceId => modifyOptions({ lineId: 0, optionId: 7, choiceId }))

async function openManyOptions({ page }: Opened) {
  await page.evaluate(action => {
    tarven.store.dispatch(action)
    tarven.navigate('Item', { productId: 101 })
  }, manyOptions)
  await page.getByRole('checkbox', { name: `Option ${OPTIONS}` }).waitFor()
}

/** How many of a hundred frames take longer than two, all the way down the menu. */
async function scrollDown({ page, devtools, close }: Opened) {
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWNESS })
  await page.evaluate(watchFrames)
  for (let swipe = 0; swipe < 20; swipe++) {
    await devtools.send('Input.synthesizeScrollGesture', { x: 195, y: 600, yDistance: -1500, speed: 1500 })
  }
  const frames = await page.evaluate(() => bench.frames)
  await close()
  return (100 * frames.filter(time => Math.round(time / FRAME) > 2).length) / frames.length
}

/** The best of several tries: whatever else the machine does can only add slow frames. */
async function measureScrolling(browser: Browser, host: string) {
  let best = Infinity
  for (let time = 1; time <= SCROLLS; time++) best = Math.min(best, await scrollDown(await openLongMenu(browser, host)))
  return best
}

/** How long a screen that was loaded ahead takes to show when it is opened for the first time, in milliseconds. */
const measureOpening = ({ page }: Opened) =>
  page.evaluate(
    ({ productId, selector }) =>
      new Promise<number>(resolve => {
        const start = performance.now()
        const watcher = new MutationObserver(() => {
          if (!document.querySelector(selector)) return
          watcher.disconnect()
          requestAnimationFrame(() => resolve(performance.now() - start))
        })
        watcher.observe(document, { childList: true, subtree: true })
        tarven.navigate('Item', { productId })
      }),
    { productId: 101, selector: '[aria-label="Back"], [aria-label="Close"]' },
  )

type Row = { what: string; figure: number; budget: number; unit?: string; isTold?: boolean }

async function measure(browser: Browser, host: string, emptyHost: string): Promise<Row[]> {
  const starts = await compareStarts(browser, host, emptyHost)
  const empty = await open(browser, emptyHost, EMPTY_TEXT)
  const menu = await openLongMenu(browser, host)
  const emptySize = Math.round(await weigh(empty))
  const size = await weigh(menu)
  const opening = await measureOpening(menu)
  await menu.page.evaluate(() => history.back())
  await measureActions(menu, [basket])
  const piece = await measureActions(menu, morePieces)
  const nothing = await measureActions(menu, unhandled)
  await openManyOptions(menu)
  const choice = await measureActions(menu, choices)
  await menu.close()
  const slowFrames = await measureScrolling(browser, host)
  const times = `${Math.round(starts.app)} ms, the empty app ${Math.round(starts.empty)} ms`
  return [
    {
      what: `JavaScript before the menu shows (the empty app: ${emptySize} KB)`,
      figure: size,
      budget: 520,
      unit: 'KB',
    },
    {
      what: `From the navigation to the menu (${times})`,
      figure: starts.app / starts.empty,
      budget: 1.7,
      unit: 'times',
    },
    { what: `One more piece in a basket of ${LINES} lines: tiles drawn anew`, figure: piece.tiles, budget: 0 },
    { what: `An action that no slice handles: components drawn anew`, figure: nothing.renders, budget: 0 },
    { what: `A changed line, ${PRODUCTS} products: calls of one function`, figure: piece.calls, budget: PRODUCTS - 1 },
    { what: `One of ${OPTIONS} options chosen: components drawn anew`, figure: choice.renders, budget: 60 },
    {
      what: `Scrolling ${PRODUCTS} tiles: of a hundred frames take longer than two`,
      figure: slowFrames,
      budget: 1,
      isTold: true,
    },
    { what: 'A screen opened for the first time', figure: opening, budget: 150, unit: 'ms', isTold: true },
  ]
}

async function main() {
  build()
  const [app, emptyApp] = await Promise.all([APP, EMPTY_APP].map(webRoot => startServer({ port: 0, webRoot })))
  const browser = await chromium.launch({ executablePath: findChromium() })
  const rows = await measure(browser, `http://localhost:${app!.port}`, `http://localhost:${emptyApp!.port}`)
  await Promise.all([browser.close(), app!.close(), emptyApp!.close()])

  for (const { what, figure, budget, unit = '', isTold } of rows) {
    const mark = figure <= budget ? 'ok' : isTold ? 'slow here' : 'OVER'
    console.log(`${mark.padEnd(10)}${what}: ${+figure.toFixed(1)} of ${budget} ${unit}`)
    if (mark === 'OVER') process.exitCode = 1
  }
}

void main()
