import type { Page } from '@playwright/test'
import { BarcodeDetector, prepareZXingModule } from 'barcode-detector/ponyfill'
import { readFileSync } from 'node:fs'
import { checkAccessibility } from './accessibility'
import { drag, expect, test, type App } from './app'

const classic = {
  enableNewPickupDesign: false,
  enableNewDeliveryDesign: false,
  enableNewInstoreDesign: false,
  enableNewCurbsideDesign: false,
}

/** Places an order, shows its ticket, and gives what the restaurant does next. */
async function follow(app: App, page: Page, order: object) {
  await app.control('PATCH /settings', { featureFlags: classic })
  await app.open()
  await app.signIn(501)
  const items = [{ productId: 110, quantity: 1 }]
  const placed = await app.control('POST /orders', { customerId: 501, branchId: 11, items, to: 'Accepted', ...order })
  const { id } = placed as { id: number }
  await expect(page.getByTestId('ChannelPicker')).toBeVisible()
  await page.evaluate(orderId => tarven.navigate('Order', { id: orderId }), id)
  return (to: string) => app.control(`POST /orders/${id}/advance`, { to })
}

/** The home screen below has a card of the same order. */
const expectText = (page: Page, text: string) => expect(page.getByText(text, { exact: true }).last()).toBeVisible()

test('a delivery is followed to the door, its driver on the map', async ({ app, page }) => {
  const advance = await follow(app, page, { deliveryMethod: 'home_delivery' })
  await expectText(page, 'Pending')
  await advance('collecting')
  await expectText(page, 'Preparing your food')
  await advance('out_for_delivery')
  await page.getByRole('button', { name: 'Map' }).click()
  await expectText(page, 'Ali Karim')
  await expect(page.getByTestId('driver-contacts')).toBeVisible()
  await page.getByTestId('back-button').last().click()
  await expectText(page, 'ORDER PLACED')
  await page.getByRole('button', { name: 'Map' }).click()
  // The map closes by itself.
  await advance('delivered')
  await expectText(page, 'Delivered!')
})

test('an order is brought to the car', async ({ app, page }) => {
  const advance = await follow(app, page, { deliveryMethod: 'curbside' })
  await advance('collecting')
  await expectText(page, 'Preparing your order')
  await advance('out_for_delivery')
  await expectText(page, 'Team Member')
  await checkAccessibility(page)
  await page.getByTestId('CurbsideIcon').click()
  await page.getByRole('button', { name: 'Close' }).last().click()
  await advance('delivered')
  await expectText(page, 'Order collected!')
})

test('whoever says "I have arrived" gets the order packed', async ({ app, page, context }) => {
  await context.grantPermissions(['geolocation'])
  await context.setGeolocation({ latitude: 24.7095634, longitude: 46.6732543 })
  const advance = await follow(app, page, { deliveryMethod: 'pickup', pickupInSeconds: 900 })
  await expectText(page, 'Pickup starts at')
  await page.getByText('Skip').click()
  await page.getByRole('button', { name: 'I have arrived' }).click()
  await expectText(page, 'Packing order')
  await checkAccessibility(page)
  await advance('prepared')
  await expectText(page, 'Your order is ready to be collected.')
  await advance('completed')
  await expectText(page, 'Order collected!')
})

/** What a scanner at the counter reads of a picture. */
async function scan(picture: Buffer) {
  // The reader knows browsers alone.
  globalThis.DOMRectReadOnly ??= class {} as typeof DOMRectReadOnly
  prepareZXingModule({ overrides: { wasmBinary: readFileSync('dist/web/zxing_reader.wasm').buffer } })
  const codes = await new BarcodeDetector({ formats: ['qr_code'] }).detect(new Blob([new Uint8Array(picture)]))
  return codes.map(({ rawValue }) => rawValue)
}

for (const [locale, preferredLocale, label] of [
  ['en-US', 'en', 'View QR'],
  ['ar-SA', 'ar', 'عرض رمز QR'],
] as const) {
  test.describe(`the code of a ticket can be scanned with its label on it, ${locale}`, () => {
    test.use({ locale })
    for (const deliveryMethod of ['pickup', 'online_drive_thru'])
      test(deliveryMethod, async ({ app, page }) => {
        await app.control('PATCH /settings', { featureFlags: { pickupCustomerArrivalFlow: false } })
        await app.control('PATCH /customers/501', { preferredLocale })
        await follow(app, page, { deliveryMethod })
        const code = page.getByRole('button', { name: label })
        await expect(code).toBeVisible()
        expect(await scan(await code.screenshot())).toEqual(['https://tarven.example/orders/100950'])
      })
  })
}

test('PIN and code stay in the lane without a signal', async ({ app, page }) => {
  await follow(app, page, { deliveryMethod: 'online_drive_thru' })
  await expectText(page, 'ORDER PLACED')
  await app.control('POST /scenario', { match: 'GET /orders/*', status: 503, times: 2 })
  await page.getByRole('button', { name: 'View QR' }).click()
  await expectText(page, 'PICKUP ORDER')
  await expect(page.getByTestId('retryOrderFetch').last()).toBeVisible()
  await expect(page.getByRole('img', { name: 'QR code of the order' }).last()).toBeVisible()
  await page.getByRole('button', { name: 'Retry' }).click()
  await expect(page.getByTestId('retryOrderFetch')).toHaveCount(0)
  await page.getByTestId('back-button').last().click()
  await expect(page.getByRole('img', { name: /^\d \d \d \d$/ }).first()).toBeVisible()
})

test('the receipt is pulled up by whatever is in sight of it, and down by its grip', async ({ app, page }) => {
  await follow(app, page, { deliveryMethod: 'online_drive_thru' })
  const receipt = page.getByRole('button', { name: 'Show invoice' })
  await expectText(page, 'ORDER PLACED')
  await drag(page, [195, 800], [195, 400])
  await expect(receipt).toHaveAttribute('aria-expanded', 'true')
  // It has come to rest.
  await receipt.hover()
  const { y = 0 } = (await receipt.boundingBox()) ?? {}
  await drag(page, [195, y + 20], [195, y + 400])
  await expect(receipt).toHaveAttribute('aria-expanded', 'false')
})

test('a cancellation whose answer is lost ends in one truth', async ({ app, page }) => {
  await follow(app, page, { deliveryMethod: 'online_drive_thru', to: 'Submitted to POS' })
  await app.control('POST /scenario', { match: 'DELETE /orders/*', drop: true, after: true })
  await page.getByRole('button', { name: /Cancel order.*left/ }).click()
  await page.getByRole('button', { name: 'Cancel order', exact: true }).click()
  await expectText(page, 'ORDER CANCELED')
})
