import type { Page } from '@playwright/test'
import { expect, test } from './app'

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click()
/** As nervous fingers do: the second tap must press nothing that comes there. */
const pressTwice = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).dblclick({ delay: 20 })

test('a hungry stranger registers, pays and eats, though the signal goes at the code and again at the order', async ({
  page,
  app,
}) => {
  test.slow()
  // Covered screens keep their fields.
  const field = (name: string) => page.getByRole('textbox', { name })
  await app.open()
  await page.getByRole('radio', { name: 'Pickup from a restaurant' }).click()
  await pressTwice(page, 'Choose a restaurant')
  await pressTwice(page, /^Olaya Riyadh/)
  await pressTwice(page, 'Order Here')

  // The menu begins with its first dish, not somewhere below its header.
  const dish = page.getByRole('button', { name: 'Classic Burger' })
  await expect(dish).toBeVisible()
  const chips = (await page.getByRole('tablist', { name: 'Categories' }).boundingBox())!
  expect((await dish.boundingBox())!.y).toBeGreaterThanOrEqual(chips.y + chips.height)

  await dish.dblclick({ delay: 20 })
  await page.getByRole('checkbox', { name: 'Extra Cheese' }).click()
  await page.getByRole('radio', { name: 'Garlic' }).click()
  await press(page, /^Add to order 18.50/)
  await pressTwice(page, /View Basket/)
  await pressTwice(page, 'Confirm Order')

  await page.getByRole('link', { name: 'Need to register?' }).dblclick({ delay: 20 })
  await press(page, 'Register')
  await expect(field('FIRST NAME')).toBeFocused()
  await field('FIRST NAME').fill('Mona')
  await field('MOBILE').fill('509990001')
  await field('EMAIL ADDRESS').fill('mona@example.com')
  await field('PASSWORD').fill('Passw0rd!')
  await pressTwice(page, 'Register')

  await page.route('**/validation', route => route.abort())
  await field('Digit 1 of the code').pressSequentially('1234')
  await expect(page.getByRole('alert')).toContainText('Something went wrong')
  await page.unroute('**/validation')
  await press(page, 'Retry')

  await expect(page.getByText('Estimated pickup time')).toBeVisible()
  await pressTwice(page, 'Credit / Debit')
  await field('CARDHOLDER NAME').fill('Mona Saeed')
  await field('CARD NUMBER').fill('5123450000000008')
  await field('EXPIRES (MM/YY)').pressSequentially('0530')
  await field('CVV').fill('123')
  await pressTwice(page, 'Pay with card')

  // The order arrives; its answer doesn't.
  await app.control('POST /scenario', { match: 'POST /api/v1/orders', after: true, drop: true, times: 9 })
  await page.frameLocator('iframe').getByRole('button', { name: 'Confirm payment' }).click()
  await expect(page.getByRole('button', { name: 'Cancel order' })).toBeVisible({ timeout: 30_000 })
  await press(page, 'Back')
  await expect(page.getByRole('main').getByText('# 100950')).toBeVisible()
  await expect(page.getByRole('button', { name: /View Basket/ })).toBeHidden()
  // A browser may send a request of a dropped connection again by itself.
  expect(await app.getNewOrders()).toHaveLength(1)

  await page.getByRole('main').getByText('# 100950').click()
  await app.serve('prepared')
  await expect(page.getByRole('main').getByText('Ready to pick up')).toBeVisible()
  await press(page, 'I have arrived')
  await app.serve('completed')
  await expect(page.getByRole('heading', { name: 'How was your experience?' })).toBeVisible()
})
