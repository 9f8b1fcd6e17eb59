import type { Page } from '@playwright/test'
import { expect, getBasketLines, test } from './app'

const getLines = async (page: Page) =>
  (await getBasketLines(page)).map(({ productId, quantity }) => `${productId}x${quantity}`).join(' ')

test('the usual is in the basket with two taps, at the prices of today, without what is sold out', async ({
  page,
  app,
}) => {
  await app.control('PATCH /products/101', { price: 1900 })
  await app.control('PATCH /products/171', { inStock: false })
  await app.openMenu(501)
  await expect(page.getByRole('button', { name: /Lunch/ })).toBeVisible()

  await page.getByRole('button', { name: 'View All' }).click()
  await page.getByRole('button', { name: 'Add to Basket, Lunch' }).click()

  const notice = page.getByRole('dialog', { name: '1 item is unavailable' })
  await expect(notice).toContainText('Orange Juice')
  await notice.getByRole('button', { name: 'OK' }).click()
  await expect(page.getByRole('button', { name: /View basket.*38\.00/i })).toBeVisible()
  expect(await getLines(page)).toBe('101x2')
})

test('a list is ordered as it was just changed, and keeps the change', async ({ page, app }) => {
  await app.openMenu(501)
  const family = page.getByRole('button', { name: /Family$/ })
  await family.click()
  await page.getByRole('button', { name: /Fries/ }).click()
  await page.getByRole('button', { name: 'One more' }).click()
  await page.getByRole('button', { name: 'Edit Favorite' }).click()
  await page.getByRole('textbox').fill('The Family')
  await page.getByRole('button', { name: 'Confirm' }).click()
  await expect(page.getByRole('heading', { name: 'The Family' })).toBeVisible()
  await expect(page.getByRole('button', { name: '4 Fries' })).toBeVisible()
  await page.getByRole('button', { name: 'Add to Basket' }).dblclick({ delay: 20 })
  await expect(page.getByText('Changes saved')).toBeVisible()
  expect(await getLines(page)).toBe('110x2 130x4')

  await family.click()
  await expect(page.getByRole('button', { name: '4 Fries' })).toBeVisible()
  await page.getByRole('button', { name: /Grilled/ }).press('Delete')
  await expect(page.getByRole('button', { name: /Grilled/ })).toHaveCount(0)

  // The screen that could tell of it has closed.
  await app.control('POST /scenario', { match: 'PUT *', status: 422, body: { errors: ['Not saved'] } })
  await page.getByRole('button', { name: /Fries/ }).click()
  await page.getByRole('button', { name: 'One more' }).click()
  await page.getByRole('button', { name: 'Close' }).click()
  await expect(page.getByRole('dialog', { name: 'Favorite list error' })).toContainText('Not saved')
  await page.getByRole('button', { name: 'Dismiss' }).click()
  await expect(page.getByRole('tab', { name: 'Salads' })).toBeVisible()
})

test('an order on its way moves no tile, and is one tap from its page', async ({ page, app }) => {
  await app.control('PATCH /settings', { featureFlags: { enableNewPickupDesign: false } })
  const now = Math.floor(Date.now() / 1000)
  await app.control('PATCH /orders/900', {
    status: 'Accepted',
    createdAt: now - 60,
    pickupAt: now + 600,
    pickup: { status: 'collecting' },
  })
  await app.openMenu()
  const burger = page.getByRole('button', { name: 'Classic Burger' })
  const place = await burger.boundingBox()
  await app.signIn(501)
  const card = page.getByRole('group', { name: 'Your orders' }).getByRole('button').first()
  await expect(card).toBeInViewport({ ratio: 1 })
  expect(await burger.boundingBox()).toEqual(place)
  await card.click()
  await expect(page.getByText('Order # 100900', { exact: true })).toBeVisible()
})
