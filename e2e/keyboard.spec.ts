import type { Page } from '@playwright/test'
import { expect, test } from './app'

/** What has the focus, and whether somebody who looks at the screen finds it there. */
const readFocus = (page: Page) =>
  page.evaluate(() => {
    const holder = document.activeElement ?? document.body
    const { left, top, width, height } = holder.getBoundingClientRect()
    const parts = [0.1, 0.5, 0.9].flatMap(x => [0.1, 0.5, 0.9].map(y => [left + x * width, top + y * height] as const))
    return {
      // Between two screens nothing has it, and the page's own words are those of all controls.
      name: holder === document.body ? '' : (holder.ariaLabel ?? holder.textContent),
      isTitle: holder.tagName === 'H1',
      // A screen, a dialog and a page within the page have it as a whole.
      isInSight:
        holder.matches('body, iframe, [tabindex="-1"]') ||
        parts.some(([x, y]) => holder.contains(document.elementFromPoint(x, y))),
    }
  })

/** Walks on with the Tab key, and looks at each step whether the focus can be seen. */
async function walkTo(page: Page, name: string | RegExp, key = 'Tab') {
  const isThere = (at: string) => (typeof name === 'string' ? at === name : name.test(at))
  for (let step = 0; step < 80; step++) {
    const { name: at, isInSight } = await readFocus(page)
    // What has just closed takes a moment to fade.
    if (!isInSight) await expect.poll(async () => (await readFocus(page)).isInSight, `"${at}" is seen`).toBe(true)
    if (isThere(at)) return
    await page.keyboard.press(key)
  }
  throw new Error(`The keyboard doesn't reach ${name}`)
}

async function press(page: Page, name: string | RegExp, key = 'Enter') {
  await walkTo(page, name)
  await page.keyboard.press(key)
}

/** A new screen begins at its title. */
const expectScreen = (page: Page, title: string) =>
  expect.poll(() => readFocus(page), { timeout: 20_000 }).toMatchObject({ name: title, isTitle: true })

const expectFocus = (page: Page, name: string | RegExp) =>
  expect.poll(async () => (await readFocus(page)).name, { timeout: 20_000 }).toMatch(name)

/** The enter key leads from field to field, and from the last one onwards. */
async function fill(page: Page, fields: Record<string, string>) {
  await page.keyboard.press('Tab')
  for (const [name, words] of Object.entries(fields)) {
    await expectFocus(page, name)
    await page.keyboard.type(words)
    await page.keyboard.press('Enter')
  }
}

test('a stranger orders, registers and pays with nothing but a keyboard', async ({ page, app }) => {
  test.slow()
  await app.open()
  await expectFocus(page, /^Order Options/)
  await press(page, 'Deliver to an address', 'ArrowDown')
  await press(page, 'Choose a restaurant')
  await expectScreen(page, 'Order Options')
  await press(page, /^Olaya ?Riyadh/, 'ArrowRight')
  await expectFocus(page, /^Olaya Mall/)
  await page.keyboard.press('ArrowLeft')
  await expectFocus(page, /^Olaya ?Riyadh/)
  await page.keyboard.press('Enter')
  await press(page, 'Order Here')
  await expect(page.getByTestId('ChannelPicker')).toContainText('Olaya, Riyadh')

  await press(page, /^Classic Burger/)
  await expectScreen(page, 'Classic Burger')
  await press(page, /Extra Cheese/, 'Space')
  await walkTo(page, /^Add to order/, 'Shift+Tab')
  await page.keyboard.press('Enter')
  // The way back leads to where they were.
  await expectFocus(page, /^Classic Burger/)

  await press(page, /View Basket/)
  await press(page, 'Remove All')
  await expectFocus(page, /^Remove all items/)
  await page.keyboard.press('Escape')
  await expectFocus(page, 'Remove All')
  await page.keyboard.press('Escape')
  await expectFocus(page, /View Basket/)
  await page.keyboard.press('Enter')
  await press(page, 'Confirm Order')

  await expectScreen(page, 'Sign In')
  await press(page, 'Need to register?')
  await expectScreen(page, 'Register')
  await fill(page, {
    'FIRST NAME': 'Mona',
    'LAST NAME': 'Saeed',
    MOBILE: '509990001',
    'EMAIL ADDRESS': 'mona@example.com',
    PASSWORD: 'Passw0rd!',
  })
  await expectFocus(page, 'Digit 1 of the code')
  await page.keyboard.type('1234')

  await expectScreen(page, 'CHECKOUT')
  await press(page, 'Credit / Debit')
  await expectScreen(page, 'Pay with card')
  await fill(page, {
    'CARDHOLDER NAME': 'Mona Saeed',
    'CARD NUMBER': '5123450000000008',
    'EXPIRES (MM/YY)': '0530',
    CVV: '123',
  })
  // Not by the key that ends a field: money wants a press of its own.
  await press(page, 'Pay with card')
  await expectScreen(page, 'Verifying Payment')
  const confirm = page.frameLocator('iframe').getByRole('button', { name: 'Confirm payment' })
  await expect(async () => {
    await page.keyboard.press('Tab')
    await expect(confirm).toBeFocused({ timeout: 500 })
  }).toPass()
  await page.keyboard.press('Enter')
  await expectScreen(page, 'Processing your order')
  await press(page, 'Show invoice')
  await page.keyboard.press('Escape')
  await press(page, 'Cancel order')
})
