import { checkAccessibility } from './accessibility'
import { expect, getBasketLines, test } from './app'

test('a burger with cheese goes into the basket once, whatever the finger does', async ({ page, app }) => {
  await app.openMenu()
  // The second tap would fall on the page that comes.
  await page.getByRole('button', { name: 'Classic Burger' }).dblclick({ delay: 20 })
  const add = page.getByRole('button', { name: 'Add to order' })
  await expect(add).toContainText('15.00')
  await page.getByRole('checkbox', { name: 'Extra Cheese' }).click()
  await page.getByRole('button', { name: 'One more' }).first().click()
  await expect(add).toContainText('33.00')
  await page.getByRole('button', { name: 'Nutritional Facts' }).click()
  await checkAccessibility(page)

  const place = (await add.boundingBox())!
  await page.mouse.click(place.x + 20, place.y + 20, { clickCount: 2, delay: 20 })
  await expect(page.getByRole('button', { name: 'Classic Burger, ' })).toBeVisible()
  expect(await getBasketLines(page)).toEqual([expect.objectContaining({ productId: 101, quantity: 2 })])
  await expect(add).toHaveCount(0)
})

test('a dish goes from list to list, and a slow line loses none of them', async ({ page, app }) => {
  await app.openMenu(501)
  await page.getByRole('button', { name: 'Grilled Chicken Burger, ' }).click()
  await page.getByRole('button', { name: 'Favorite' }).click()
  const sweet = page.getByRole('checkbox', { name: /Sweet/ })
  await expect(sweet).not.toBeChecked()
  await sweet.click()
  await expect(page.getByText('Changes saved')).toBeVisible()
  await page.keyboard.press('Escape')

  await app.control('POST /scenario', { match: 'GET /favorite_lists', times: 9, delayMs: 800 })
  await page.getByRole('button', { name: 'Back', exact: true }).click()
  await expect(page.getByRole('button', { name: 'Add to order' })).toHaveCount(0)
  await page.getByRole('button', { name: 'Grilled Chicken Burger, ' }).click()
  await page.getByRole('button', { name: 'Favorite' }).click()
  const lunch = page.getByRole('checkbox', { name: /Lunch/ })
  // While the lists load no tap counts.
  await expect(async () => {
    if (!(await lunch.isChecked())) await lunch.click()
    await expect(lunch).toBeChecked({ timeout: 1000 })
  }).toPass()
  await expect(lunch).toContainText('3 items')
  await expect(sweet).toContainText('2 items')
})

test('a combo is ready when every step is', async ({ page, app }) => {
  await app.openMenu()
  await page.evaluate(() => tarven.navigate('Item', { productId: 121 }))
  const add = page.getByRole('button', { name: 'Add to order' })
  await expect(add).toBeDisabled()
  await page.getByRole('checkbox', { name: 'Cola' }).click()
  const plus = page.getByRole('button', { name: 'One more' }).first()
  await page.getByRole('button', { name: 'Onion Rings' }).click()
  await plus.click()
  await expect(add).toBeDisabled()
  await plus.click()
  await expect(page.getByText('2 out of 2 Selections')).toBeVisible()
  await page.getByRole('button', { name: 'Garlic Dip' }).click()
  await plus.click()
  await expect(add).toContainText('28.00')
  await checkAccessibility(page)
  await add.click()
  expect(await getBasketLines(page)).toEqual([expect.objectContaining({ productId: 121, quantity: 1 })])
})
