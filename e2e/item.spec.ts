import type { Page } from '@playwright/test'
import { expect, test } from './app'

type Line = { productId: number; variationId?: number; quantity: number }

const getLines = (page: Page) =>
  page.evaluate(() => (tarven.store.getState() as { lineItems: Line[] }).lineItems.map(line => ({ ...line })))

test('a burger with cheese goes into the basket once, whatever the finger does', async ({ page, app }) => {
  await app.open()
  await page.getByRole('button', { name: 'Skip for now' }).click()
  await page.getByRole('button', { name: 'Classic Burger' }).click()
  const add = page.getByRole('button', { name: 'Add to order' })
  await expect(add).toContainText('15.00')
  await page.getByRole('checkbox', { name: 'Extra Cheese' }).click()
  await page.getByRole('button', { name: 'One more' }).first().click()
  await expect(add).toContainText('33.00')

  const place = (await add.boundingBox())!
  await page.mouse.click(place.x + 20, place.y + 20, { clickCount: 2, delay: 20 })
  await expect(page.getByRole('button', { name: 'Classic Burger' })).toBeVisible()
  expect(await getLines(page)).toEqual([expect.objectContaining({ productId: 101, quantity: 2 })])
  await expect(add).toHaveCount(0)
})
