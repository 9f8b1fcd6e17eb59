import type { Page } from '@playwright/test'
import { drag, expect, test } from './app'

const getBar = (page: Page, number: number) => page.getByRole('tab', { name: `Offer ${number} of 4` })

const slide = (page: Page, from: number, to: number) => drag(page, [from, 300], [to, 300], 'rest')

test.beforeEach(async ({ page, app }) => {
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await app.openMenu()
})

test('a picture drawn past the middle comes, and one that is let go before goes back', async ({ page }) => {
  await slide(page, 340, 100)
  await expect(getBar(page, 2)).toHaveAttribute('aria-selected', 'true')
  await slide(page, 340, 220)
  await slide(page, 100, 340)
  await expect(getBar(page, 1)).toHaveAttribute('aria-selected', 'true')
  await slide(page, 100, 340)
  await expect(getBar(page, 4)).toHaveAttribute('aria-selected', 'true')
})

test('the mouse presses a picture, but not when it drags it', async ({ page }) => {
  await getBar(page, 3).focus()
  await page.keyboard.press('Enter')
  const desserts = page.getByRole('button', { name: 'Desserts' })
  await expect(desserts).toBeInViewport({ ratio: 1 })
  const chip = page.getByRole('tab', { name: 'Desserts' })

  await slide(page, 340, 220)
  await expect(chip).toHaveAttribute('aria-selected', 'false')
  await desserts.click()
  await expect(chip).toHaveAttribute('aria-selected', 'true')
  // The picture has chosen a category at the end of the row.
  await expect(chip).toBeInViewport({ ratio: 1 })
})

test('the keyboard passes the pictures that are out of sight', async ({ page }) => {
  await page.getByRole('button', { name: 'Profile' }).focus()
  await page.keyboard.press('Tab')
  await expect(page.getByRole('button', { name: 'Weekend Box, 2 hours left' })).toBeFocused()
  await page.keyboard.press('Tab')
  await expect(getBar(page, 1)).toBeFocused()
})

test('the pictures turn on after one was pressed', async ({ page }) => {
  await page.emulateMedia({ reducedMotion: 'no-preference' })
  await page.reload()
  await page.getByRole('button', { name: 'Skip for now' }).click()
  await getBar(page, 3).focus()
  await page.keyboard.press('Enter')
  await page.getByRole('button', { name: 'Desserts' }).click()
  await expect(getBar(page, 4)).toHaveAttribute('aria-selected', 'true', { timeout: 10_000 })
})
