import { expect, test } from './app'

test('the browser’s "back" closes what lies on top, one thing for each press, and "forward" brings nothing back', async ({
  page,
  app,
}) => {
  const button = (name: string) => page.getByRole('button', { name })
  const menu = page.getByTestId('ChannelPicker')
  const profile = page.getByText('My TARVEN')
  const sheet = button('Confirm Order')
  async function leaveFirstQuestion() {
    await expect(page.getByRole('dialog')).toBeVisible()
    await page.goBack()
    await expect(page.getByRole('dialog')).toHaveCount(0)
  }
  await page.goto('about:blank')
  await app.open()
  await leaveFirstQuestion()

  // A dish of the basket that is only looked at again leads back to the open basket.
  await button('Classic Burger').click()
  await button('Add to order').click()
  await button('View Basket').click()
  await expect(sheet).toBeInViewport()
  await button('Classic Burger').last().click()
  await expect(menu).toBeHidden()
  await page.goBack()
  await expect(sheet).toBeInViewport()
  await page.goBack()
  await expect(sheet).not.toBeInViewport()
  await expect(menu).toBeVisible()

  // One screen after the other, whether the arrow or the browser closed the last one.
  await button('Profile').click()
  await button('Sign In').click()
  await page.getByRole('link', { name: 'Need to register?' }).click()
  await expect(page.getByLabel('FIRST NAME')).toBeVisible()
  await button('Back').last().click()
  await expect(page.getByRole('heading', { name: 'Sign In' })).toBeVisible()
  await page.goBack()
  await expect(profile).toBeVisible()

  // Several that close at once are gone for good.
  await page.getByRole('link', { name: 'Allergens Guide' }).click()
  await expect(profile).toBeHidden()
  await page.evaluate(() => tarven.navigate('Home'))
  await expect(menu).toBeVisible()
  await page.goForward()
  await button('Profile').click()
  await expect(profile).toBeVisible()
  await page.goBack()
  await expect(menu).toBeVisible()

  // A reload in the middle begins at the menu, with the basket.
  await button('Profile').click()
  await expect(profile).toBeVisible()
  await page.reload()
  await leaveFirstQuestion()
  await expect(button('View Basket')).toBeVisible()
  await page.evaluate(() => history.back())
  await page.waitForURL('about:blank')
  await page.goForward()
  await leaveFirstQuestion()
  await button('Profile').click()
  await expect(profile).toBeVisible()
  await page.goBack()
  await expect(menu).toBeVisible()
})

test('the steps of a payment at the bank are no steps of the app', async ({ page, app }) => {
  const profile = page.getByText('My TARVEN')
  await app.open('/store/11')
  await page.getByRole('dialog').first().waitFor()
  await page.keyboard.press('Escape')
  await page.evaluate(() => {
    const payload = { id: '', html: '<a href="/web/privacy_policy">Go on</a>' }
    tarven.store.dispatch({ type: 'PAYMENT_SET_3DS_DATA', payload })
    tarven.navigate('Profile')
    tarven.navigate('ThreeDSecure')
  })
  const link = page.frameLocator('iframe').getByRole('link', { name: 'Go on' })
  const steps = await page.evaluate(() => history.length)
  await link.click()
  await expect(link).toHaveCount(0)
  await expect.poll(() => page.evaluate(() => history.length)).toBeGreaterThan(steps + 1)
  await page.goBack()
  await expect(profile).toBeVisible()
  await page.goBack()
  await expect(page.getByTestId('ChannelPicker')).toBeVisible()
  await expect(profile).toBeHidden()
})
