import { expect, test } from '@playwright/test'

test('the app starts', async ({ page }) => {
  await page.goto('/')
  await expect(page.getByRole('heading', { name: 'Tarven' })).toBeVisible()
})

test('on a wide window it stands in a phone of its own', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 900 })
  await page.goto('/')
  const phone = page.locator('#phone')
  await expect(phone.contentFrame().getByRole('heading', { name: 'Tarven' })).toBeVisible()
  expect((await phone.boundingBox())?.width).toBe(390)
})
