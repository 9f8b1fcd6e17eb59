import { expect, test } from './app'

test('on a wide window the app stands in a phone of its own', async ({ page, app }) => {
  await page.setViewportSize({ width: 1280, height: 900 })
  await app.open()
  const phone = page.locator('#phone')
  await expect(phone.contentFrame().getByRole('heading', { name: 'Order Options' })).toBeVisible()
  expect((await phone.boundingBox())?.width).toBe(390)
})
