import type { Page } from '@playwright/test'
import { checkAccessibility } from './accessibility'
import { expect, getBasketLines, openApp, test, type App } from './app'

type Request = { method: string; path: string; body: unknown }
const CARD = '4111111111111111'

/** Sara wants to fetch a burger in Olaya, and pays for it now. */
async function openPayment(page: Page, app: App) {
  await app.openMenu(501)
  await page.getByRole('button', { name: 'Classic Burger' }).click()
  await page.getByRole('button', { name: 'Add to order' }).click()
  const branch = await app.ask(501, 'GET /branches/11')
  await page.evaluate(payload => {
    tarven.store.dispatch({ type: 'SET_ORDER_FLOW', payload: 'pickup' })
    tarven.store.dispatch({ type: 'CONFIRM_PICKUP_RESTAURANT', payload })
    tarven.navigate('Payment')
  }, branch)
  await expect(page.getByRole('button', { name: 'Continue' })).toBeEnabled()
}

/** Two taps, as nervous fingers do. */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).first().dblclick()

const answerBank = (page: Page, name: string) => page.frameLocator('iframe').getByRole('button', { name }).click()

test('who refuses at the bank can try again, and only the bank ever sees the card', async ({ page, app }) => {
  test.slow()
  await openPayment(page, app)
  await expect(page.getByRole('radio', { name: 'ENDING 0008' })).toBeChecked()
  await checkAccessibility(page)

  await page.getByRole('button', { name: 'Another Card' }).click()
  await page.getByLabel('CARDHOLDER NAME').fill('Sara Ali')
  await page.getByLabel('CARD NUMBER').fill(CARD)
  await page.getByLabel('EXPIRES (MM/YY)').pressSequentially('531')
  await page.getByLabel('CVV').fill('923')
  await checkAccessibility(page)
  await press(page, 'Pay with card')
  await answerBank(page, 'Refuse')
  await page.getByRole('button', { name: 'Dismiss' }).click()

  await expect(page.getByLabel('EXPIRES (MM/YY)')).toHaveValue('05/31')
  await press(page, 'Pay with card')
  await answerBank(page, 'Confirm payment')
  await expect.poll(app.getNewOrders).toHaveLength(1)

  const requests = (await app.control('GET /log')) as Request[]
  const knowing = requests.filter(({ body }) => JSON.stringify(body ?? '').includes(CARD))
  expect(knowing.map(({ method, path }) => `${method} ${path.split('/')[1]}`)).toEqual(['PUT bank', 'PUT bank'])
  const kept = await page.evaluate(() =>
    JSON.stringify([tarven, tarven.store.getState(), localStorage, sessionStorage]),
  )
  expect(kept).not.toContain(CARD)

  // What is paid isn't to be paid again.
  await expect(page.getByText('Processing your order')).toBeVisible()
  await page.goBack()
  await expect(page.getByTestId('ChannelPicker')).toBeVisible()
})

const ways = [
  ['a stored card and its code', 'hyperpay', true],
  ['a stored card and its code at the card service', 'checkoutcom', true],
  ['Apple Pay at the card service', 'checkoutcom', false],
  ['STC Pay', 'mastercard', true],
] as const

for (const [name, gateway, hasPage] of ways) {
  test(`${name}: two taps, one order`, async ({ page, app }) => {
    await app.control('PATCH /settings', {
      gateways: { card: gateway, applePay: gateway === 'checkoutcom' ? gateway : 'hyperpay' },
    })
    await openPayment(page, app)
    if (name.startsWith('a stored')) {
      await page.getByRole('radio', { name: 'ENDING 1111' }).click()
      await press(page, 'Continue')
      await page.getByLabel('CVV').fill('923')
      await press(page, 'Pay with card')
    } else if (name === 'STC Pay') {
      await page.getByRole('button', { name: 'Pay with stc pay' }).click()
      await page.getByPlaceholder('05XXXXXXXX').fill('0501234567')
      await press(page, 'Pay')
    } else {
      await press(page, 'Pay with Apple Pay')
    }
    if (hasPage) await answerBank(page, 'Confirm payment')
    await expect.poll(app.getNewOrders).toHaveLength(1)
    const orders = ((await app.control('GET /log')) as Request[]).filter(
      ({ method, path }) => method === 'POST' && path.endsWith('/orders'),
    )
    expect(orders).toHaveLength(1)
  })
}

test("who calls the payment off on the bank's page is back where they paid", async ({ page, app }) => {
  await app.control('PATCH /settings', { gateways: { card: 'hyperpay' } })
  await openPayment(page, app)
  const pay = page.getByRole('button', { name: 'Continue' })
  for (const leave of [() => page.getByRole('button', { name: 'Cancel' }).click(), () => page.goBack()]) {
    await pay.click()
    await expect(page.frameLocator('iframe').getByRole('button', { name: 'Refuse' })).toBeVisible()
    await leave()
    await expect(pay).toBeEnabled()
  }
  expect(await app.getNewOrders()).toEqual([])
})

test('who completes an address in the middle of a payment goes on with the payment', async ({ page, app }) => {
  await openPayment(page, app)
  const places = (await app.ask(501, 'GET /delivery_locations')) as object[]
  await page.evaluate(place => {
    tarven.store.dispatch({ type: 'DELIVERY_LOCATION_SET', payload: place })
    tarven.store.dispatch({ type: 'SET_ORDER_FLOW', payload: 'delivery' })
  }, places[0])
  await page.getByRole('button', { name: 'Add location details to help us serve you better' }).click()
  await page.getByLabel('FLOOR').fill('4')
  await page.getByRole('button', { name: 'Save and continue' }).click()
  await expect(page.getByRole('button', { name: 'Continue', exact: true })).toBeEnabled()
  await page.goBack()
  await expect(page.getByTestId('ChannelPicker')).toBeVisible()
})

test('what is paid or changed in one tab is so in the other, and a sign-out ends both', async ({ page, app }) => {
  await openPayment(page, app)
  const other = await page.context().newPage()
  await openApp({ page: other, request: page.request, baseURL: new URL(page.url()).origin }, app.token).open()
  await other.getByRole('button', { name: 'Skip for now' }).click()
  await expect(other.getByRole('button', { name: /View Basket/ })).toBeVisible()

  await page.bringToFront()
  await press(page, 'Continue')
  await answerBank(page, 'Confirm payment')
  await expect.poll(app.getNewOrders).toHaveLength(1)
  await other.bringToFront()
  await expect(other.getByRole('button', { name: /View Basket/ })).toHaveCount(0)
  expect(await getBasketLines(other)).toEqual([])

  // Each save of the account sends all of it: an old name would come back.
  await page.evaluate(() => tarven.navigate('Account'))
  await page.getByLabel('LAST NAME').fill('Hassan')
  await press(page, 'Save')
  await other.evaluate(() => tarven.navigate('Account'))
  await expect(other.getByLabel('LAST NAME')).toHaveValue('Hassan')

  await page.evaluate(() => tarven.store.dispatch({ type: 'SIGNOUT' }))
  await other.getByRole('button', { name: 'Skip for now' }).click()
  await other.getByRole('button', { name: 'Profile' }).click()
  await expect(other.getByRole('button', { name: 'Sign In' })).toBeVisible()
})
