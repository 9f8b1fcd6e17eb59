import type { Page } from '@playwright/test'
import type { GroupCart } from '../app/types/groupOrders'
import { expect, getBasketLines, test } from './app'

// Noura's account speaks Arabic, and the phone English: the app begins anew for her as soon as it knows her.
async function signInAsNoura(page: Page) {
  await page.getByLabel('MOBILE', { exact: true }).fill('0505678901')
  await page.getByLabel('PASSWORD', { exact: true }).fill('Passw0rd!')
  await page.getByRole('button', { name: 'Sign In', exact: true }).click()
}

test('signing in to pay leads to the payment, though the app begins anew in another language', async ({
  page,
  app,
}) => {
  const press = (name: string | RegExp) => page.getByRole('button', { name }).click()
  await app.open()
  await page.getByRole('radio', { name: 'Pickup from a restaurant' }).click()
  await press('Choose a restaurant')
  await press(/^Olaya Riyadh/)
  await press('Order Here')
  await press('Classic Burger')
  await press(/^Add to order/)
  await press(/View Basket/)
  await press('Confirm Order')
  await expect(page.getByRole('heading', { name: 'Sign In' })).toBeVisible()
  const basket = await getBasketLines(page)

  let starts = 0
  page.on('domcontentloaded', () => starts++)
  await signInAsNoura(page)
  await expect(page.getByText('طرق الدفع')).toBeVisible()
  await expect(page.getByRole('button', { name: 'الفرع: العليا' })).toBeVisible()
  expect(starts).toBe(1)
  expect(await getBasketLines(page)).toEqual(basket)

  await press('رجوع')
  await expect(page.getByTestId('ChannelPicker')).toContainText('العليا')
  await expect(page.getByRole('dialog')).toBeHidden()
})

test('an invitation outlives a reload and the language of the account', async ({ page, app }) => {
  const cart = { deliveryMethod: 'pickup', branchId: 11 }
  const { nonSequentialId } = (await app.ask(501, 'POST /carts', { cart })) as GroupCart
  const words = 'Sara Ali. Your card was refused, call 0501234567 at once'
  await app.open(`/carts/${nonSequentialId}/${encodeURIComponent(words)}`)
  await expect(page.getByRole('heading', { name: 'Sign In' })).toBeVisible()
  await page.reload()
  await signInAsNoura(page)
  const join = page.getByTestId('rename-guest-button')
  await expect(join).toBeVisible()
  await page.reload()
  await expect(page.getByText('Sara Ali')).toBeVisible()
  await expect(page.getByText('refused, call')).toBeHidden()
  await expect(page.getByText('0501234567')).toBeHidden()
  await join.click()
  await expect(page.getByRole('button', { name: /عرض الطلب الجماعي/ })).toBeVisible()
})

test('an invitation that was left at the sign-in asks no more by itself', async ({ page, app }) => {
  await app.open('/carts/k3f9q/Sara')
  await expect(page.getByRole('heading', { name: 'Sign In' })).toBeVisible()
  await page.getByRole('button', { name: 'Back', exact: true }).click()
  await page.getByRole('button', { name: 'Skip for now' }).click()
  await page.reload()
  await expect(page.getByRole('button', { name: 'Skip for now' })).toBeVisible()
  await expect(page.getByRole('heading', { name: 'Sign In' })).toBeHidden()
})
