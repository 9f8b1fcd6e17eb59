import type { Page } from '@playwright/test'
import { drag, expect, test, type App } from './app'

/** With one of each dish, picked up in Olaya. */
async function fillBasket(page: Page, app: App, ids = [101, 130, 110]) {
  await expect(page.getByRole('button', { name: 'Classic Burger' }).first()).toBeVisible()
  const branch = await app.ask(501, 'GET /branches/11')
  await page.evaluate(
    ({ ids, selectedRestaurant }) => {
      const { dispatch } = tarven.store
      dispatch({ type: 'SET_ORDER_FLOW', payload: 'pickup' })
      dispatch({ type: 'CONFIRM_RESTAURANT', payload: { selectedRestaurant, replaceTo: 'Home' } })
      ids.forEach((id, index) =>
        dispatch({ type: 'ADD_TO_BASKET', payload: { id: index + 1, item: { id }, quantity: 1 } }),
      )
    },
    { ids, selectedRestaurant: branch },
  )
}

test('the basket is pulled up, thrown down and opened by key; closed, it keeps to itself', async ({ page, app }) => {
  await app.openMenu()
  await fillBasket(page, app)
  const strip = page.getByRole('button', { name: /View Basket/ })
  const button = page.getByRole('button', { name: 'Confirm Order' })
  await expect(strip).toContainText('44.00')
  const place = await strip.boundingBox()

  await strip.focus()
  for (let times = 0; times < 3; times++) await page.keyboard.press('Tab')
  expect(await strip.boundingBox()).toEqual(place)
  await expect(button).not.toBeInViewport()
  // Nor does the browser shift the screen to words that it finds there.
  await button.evaluate(element => element.scrollIntoView())
  expect(await strip.boundingBox()).toEqual(place)

  // By the handle, and by the words below it.
  for (const fromHead of [14, 44]) {
    await drag(page, [195, 760 + fromHead], [195, 500])
    await expect(button).toBeInViewport({ ratio: 1 })
    await drag(page, [195, 101 + fromHead], [195, 300])
    await expect(strip).toHaveAttribute('aria-expanded', 'false')
  }

  await strip.focus()
  await page.keyboard.press('Enter')
  await expect(button).toBeInViewport({ ratio: 1 })
})

test('on a small phone two dishes stay in sight above the button while an offer runs', async ({ page, app }) => {
  await page.setViewportSize({ width: 320, height: 568 })
  await app.openMenu()
  await fillBasket(page, app, [111, 130, 110])
  await page.getByRole('button', { name: /View Basket/ }).click()
  await expect(page.getByText('All eligible rewards added')).toBeInViewport({ ratio: 1 })
  for (const row of [0, 1]) await expect(page.getByTestId('SwipeRow').nth(row)).toBeInViewport({ ratio: 1 })
  const suggestion = page.getByRole('button', { name: 'One more: Fries' })
  await expect(suggestion).not.toBeInViewport()
  await suggestion.scrollIntoViewIfNeeded()
  await expect(suggestion).toBeInViewport({ ratio: 1 })
})

test('a line is swept away, one is doubled, and the rest is paid', async ({ page, app }) => {
  await app.openMenu(501)
  await fillBasket(page, app)
  await page.getByRole('button', { name: /View Basket/ }).click()
  const strip = page.getByRole('button', { name: /Basket/, expanded: true })
  const row = page.getByTestId('SwipeRow').last()
  // Waits until the sheet has come to rest.
  await row.hover()
  const { y } = (await row.boundingBox())!
  await drag(page, [350, y + 40], [150, y + 40])
  await page.mouse.click(340, y + 40)
  await expect(strip).toContainText('21.00')

  // Its page opens, and comes back with one more.
  await page.getByTestId('SwipeRow').last().click()
  await page.getByRole('button', { name: 'One more', exact: true }).first().click()
  await page.getByRole('button', { name: /Update order/ }).click()
  await expect(strip).toContainText('27.00')

  await page.getByRole('button', { name: 'Confirm Order' }).click()
  await expect(page.getByText('PAYMENT OPTIONS')).toBeVisible()
})

test('another branch first shows what it changes, and "Cancel" brings all back', async ({ page, app }) => {
  await app.openMenu(501)
  await fillBasket(page, app)
  const selectedRestaurant = await app.ask(501, 'GET /branches/12')
  await page.evaluate(payload => tarven.store.dispatch({ type: 'CONFIRM_RESTAURANT', payload }), {
    selectedRestaurant,
    replaceTo: 'Home',
    showBasketPreview: 'navigateToBasketPreview',
  })
  await expect(page.getByText('1 item is unavailable and 1 item has a price change at Malaz')).toBeVisible()
  await expect(page.getByText('2.00 increase')).toBeVisible()
  await page.getByRole('button', { name: 'Cancel' }).click()
  await expect(page.getByRole('button', { name: /View Basket/ })).toContainText('44.00')
})
