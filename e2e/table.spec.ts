import { rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { encode } from 'uqr'
import { expect, test } from './app'

const env: Record<string, string | undefined> = process.env
const film = join(tmpdir(), `table-code-${process.pid}.y4m`)

/** One second of a code on a grey table, as the browser's camera plays it. */
function filmCode(text: string) {
  const [width, height] = [640, 480]
  const { data, size } = encode(text, { border: 3 })
  const side = Math.floor(420 / size)
  const [left, top] = [width, height].map(whole => Math.floor((whole - side * size) / 2)) as [number, number]
  const light = Buffer.alloc(width * height, 200)
  for (let y = 0; y < side * size; y++)
    for (let x = 0; x < side * size; x++)
      light[(top + y) * width + left + x] = data[Math.floor(y / side)]?.[Math.floor(x / side)] ? 16 : 235
  const frame = Buffer.concat([Buffer.from('FRAME\n'), light, Buffer.alloc((width * height) / 2, 128)])
  const head = Buffer.from(`YUV4MPEG2 W${width} H${height} F10:1 Ip A1:1 C420mpeg2\n`)
  writeFileSync(film, Buffer.concat([head, ...Array.from({ length: 10 }, () => frame)]))
}

test.use({
  launchOptions: {
    executablePath: env['CHROMIUM'] ?? 'chromium',
    args: [
      '--use-fake-device-for-media-stream',
      '--use-fake-ui-for-media-stream',
      `--use-file-for-fake-video-capture=${film}`,
    ],
  },
})

test.afterAll(() => rmSync(film, { force: true }))

test('the code on the table is read, the order paid without a signal to ask by, and its number called', async ({
  page,
  app,
}) => {
  test.slow()
  const button = (name: string | RegExp) => page.getByRole('button', { name })
  filmCode('TARVEN://store/11')
  await app.open()
  await app.signIn(506)
  await page.getByRole('radio', { name: 'Scan to Order' }).click()
  await button('Open Camera').click()
  await expect(page.getByTestId('ChannelPicker')).toContainText('Olaya, Riyadh')
  await button('Start your order').click()
  await expect(page.getByRole('dialog')).toHaveCount(0)

  await button(/^Cheese Burger/).click()
  await button(/Add to order/).click()
  await button(/View Basket/).click()
  await button('Confirm Order').click()
  await button('Pay with').last().click()
  await page.getByPlaceholder('05XXXXXXXX').fill('0501234567')
  await page.getByRole('button', { name: 'Pay', exact: true }).click()

  // The bank has the money, and nobody can tell the app for a while.
  const confirm = page.frameLocator('iframe').getByRole('button', { name: 'Confirm payment' })
  await expect(confirm).toBeVisible({ timeout: 15_000 })
  let asked = 0
  const isOrder = /\/api\/v1\/orders/
  await page.route(isOrder, route => (asked++, route.abort('internetdisconnected')))
  await confirm.click()
  await expect.poll(() => asked, { timeout: 15_000 }).toBeGreaterThan(3)
  await expect(page.getByText(/failed|declined/i)).toHaveCount(0)
  await page.unroute(isOrder)
  await expect(page.getByText('Processing your order')).toBeVisible({ timeout: 30_000 })

  const card = page.getByTestId('tracking-instore')
  await app.serve('customer_arrived')
  await expect(card).toContainText('---')
  await app.serve('collecting')
  await expect(card).toContainText('217')
  await app.serve('prepared')
  await expect(page.getByRole('main').getByText('Ready to pick up')).toBeVisible()
  await app.serve('completed')
  await expect(button('Order again')).toBeVisible()
})
