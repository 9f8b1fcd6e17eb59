import type { Page, Route } from '@playwright/test'
import { checkAccessibility } from './accessibility'
import { drag, expect, getBasketLines, test } from './app'

const burger = [{ productId: 101, quantity: 1 }]

type Control = (call: string, body?: object) => Promise<unknown>

/** Places an order of Sara's and opens it. */
async function openOrder(page: Page, control: Control, order: object) {
  const { id } = (await control('POST /orders', { customerId: 501, items: burger, ...order })) as { id: number }
  await page.evaluate(orderId => tarven.navigate('OrderDetails', { id: orderId }), id)
  return id
}

/** The requests that change an order, from now on. */
function listenForDeletes(page: Page) {
  const deletes: string[] = []
  page.on('request', request => {
    if (request.method() === 'DELETE') deletes.push(request.url())
  })
  return deletes
}

test.beforeEach(({ app }) => app.openMenu(501))

test('an order is taken back once, however often that is confirmed, or goes back into the basket', async ({
  page,
  app,
}) => {
  const deletes = listenForDeletes(page)
  await openOrder(page, app.control, { deliveryMethod: 'pickup' })
  await expect(page.getByText('You have 2 mins left')).toBeVisible()
  await checkAccessibility(page)
  await page.getByRole('button', { name: 'Cancel order' }).click()
  await page.getByRole('button', { name: 'Confirm cancel order' }).dblclick()
  await expect(page.getByText('Order - Cancelled')).toBeVisible()
  expect(deletes).toHaveLength(1)

  await openOrder(page, app.control, { deliveryMethod: 'pickup' })
  await page.getByRole('button', { name: 'Edit order' }).last().click()
  await page.getByRole('button', { name: 'Confirm Edit' }).dblclick()
  await expect(page.getByRole('button', { name: 'Edit order' })).toHaveCount(0)
  await expect.poll(() => getBasketLines(page)).toMatchObject([{ productId: 101 }])
  expect(deletes).toHaveLength(2)
})

test('an order whose dishes are sold no more stays an order', async ({ page, app }) => {
  const deletes = listenForDeletes(page)
  await openOrder(page, app.control, { deliveryMethod: 'pickup', items: [{ productId: 138, quantity: 1 }] })
  await page.getByRole('button', { name: 'Edit order' }).click()
  await page.getByRole('button', { name: 'Confirm Edit' }).click()
  await expect(page.getByText("Can't add order to basket")).toBeVisible()
  expect(deletes).toEqual([])
})

test('the PIN stays at the counter without a signal, and the customer is announced', async ({ page, app }) => {
  test.slow()
  // Of this order only the list is known: the server is silent, then out of reach.
  const unanswered: Route[] = []
  await page.route('**/api/v1/orders/*', route => void unanswered.push(route))
  const id = await openOrder(page, app.control, { deliveryMethod: 'pickup', ageSeconds: 300, to: 'collecting' })
  const pin = page.getByRole('img', { name: '0 4 8 3' })
  await expect(pin).toBeVisible()
  // Each message about the order asks anew, and on a busy machine some come only now.
  await expect.poll(() => unanswered.length).toBeGreaterThan(0)
  await page.route('**/api/v1/orders/*', route => route.abort())
  for (const route of unanswered) await route.abort()
  await expect(page.getByText('Error fetching order details')).toBeVisible({ timeout: 15_000 })
  await expect(pin).toBeVisible()
  await page.unroute('**/api/v1/orders/*')
  await page.getByRole('button', { name: 'Retry' }).click()
  await expect(page.getByText('The kitchen is preparing your order')).toBeVisible()

  await page.route(`**/orders/${id}`, route => route.abort())
  await app.control(`POST /orders/${id}/advance`, { to: 'prepared' })
  await expect(page.getByText('Error fetching order details')).toBeVisible({ timeout: 15_000 })
  await expect(pin).toBeVisible()

  await page.unroute(`**/orders/${id}`)
  await page.getByRole('button', { name: 'Retry' }).click()
  await expect(page.getByRole('main').getByText('Ready to pick up')).toBeVisible()
  await checkAccessibility(page)
  await page.getByRole('button', { name: 'I have arrived' }).click()
  await expect(page.getByRole('button', { name: 'I have arrived' })).toHaveCount(0)
})

test('the driver is on the map before the server has told what became of the order', async ({ page, app }) => {
  await page.route('**/api/v1/orders/*', () => {})
  await openOrder(page, app.control, { deliveryMethod: 'home_delivery', ageSeconds: 300, to: 'out_for_delivery' })
  await expect(page.getByRole('button', { name: 'Show invoice' }).filter({ hasText: 'Show invoice' })).toBeVisible()
})

test("the driver's map opens once by itself and closes at the door", async ({ page, app }) => {
  test.slow()
  const id = await openOrder(page, app.control, { deliveryMethod: 'home_delivery', ageSeconds: 300, to: 'collecting' })
  await expect(page.getByText('The kitchen is preparing your order')).toBeVisible()
  await app.control(`POST /orders/${id}/advance`, { to: 'out_for_delivery' })
  const invoice = page.getByRole('button', { name: 'Show invoice' }).filter({ hasText: 'Show invoice' })
  const openMap = page.getByRole('button', { name: 'Map', exact: true })
  await expect(invoice).toBeVisible()
  await checkAccessibility(page)
  await page.getByTestId('back-button').last().click()
  await expect(invoice).toHaveCount(0)

  // What is lost and found again is no news.
  await page.route(`**/orders/${id}`, route => route.abort())
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await expect(page.getByText('Error fetching order details')).toBeVisible({ timeout: 15_000 })
  await page.unroute(`**/orders/${id}`)
  await page.getByRole('button', { name: 'Retry' }).click()
  await expect(page.getByText('Error fetching order details')).toHaveCount(0)
  await expect(invoice).toHaveCount(0)

  await openMap.click()
  await invoice.click()
  await expect(page.getByText('Thank you for ordering')).toBeVisible()
  await page.getByRole('button', { name: 'Show invoice' }).click()

  await openMap.click()
  await expect(invoice).toBeVisible()
  await app.control(`POST /orders/${id}/advance`, { to: 'delivered' })
  await expect(invoice).toHaveCount(0)
  await page.getByRole('button', { name: 'Good', exact: true }).click()
  await expect(page.getByRole('button', { name: 'Good', exact: true })).toHaveCount(0)
})

test('what gets the focus comes out from under the receipt', async ({ page, app }) => {
  await page.setViewportSize({ width: 390, height: 620 })
  await openOrder(page, app.control, { deliveryMethod: 'pickup', ageSeconds: 300, to: 'prepared' })
  // The history comes later than the order, and moves what stands below it.
  await expect(page.getByText('Your order is packed')).toBeVisible()
  const support = page.getByRole('button', { name: 'Contact support team' })
  await support.focus()
  const isOnTop = () =>
    support.evaluate(button => {
      const { x, y, width, height } = button.getBoundingClientRect()
      return button.contains(document.elementFromPoint(x + width / 2, y + height / 2))
    })
  await expect.poll(isOnTop).toBe(true)
})

test('the mouse draws from one order to the next', async ({ page, app }) => {
  for (const deliveryMethod of ['pickup', 'curbside'])
    await app.control('POST /orders', { customerId: 501, items: burger, deliveryMethod, ageSeconds: 300 })
  await page.evaluate(() => tarven.store.dispatch({ type: 'ORDERS_FETCH', payload: false }))
  const getCard = (number: string) => page.getByRole('button', { name: `# ${number}` })
  await expect(getCard('100951')).toBeInViewport({ ratio: 1 })
  const { y = 0, height = 0 } = (await getCard('100951').boundingBox()) ?? {}
  await drag(page, [300, y + height / 2], [180, y + height / 2])
  await expect(getCard('100950')).toBeInViewport({ ratio: 1 })
})
