import { expect, test } from './app'

test('an order is taken back, ordered again, paid, brought, eaten and rated, each of it once, though the signal goes', async ({
  page,
  app,
  context,
}) => {
  test.slow()
  await context.grantPermissions(['geolocation'])
  await context.setGeolocation({ latitude: 24.714, longitude: 46.6732543 })
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true })

  await app.openMenu(501)
  const items = [{ productId: 101, quantity: 2 }]
  const first = (await app.control('POST /orders', {
    customerId: 501,
    deliveryMethod: 'home_delivery',
    items,
  })) as { id: number }
  await page.evaluate(id => tarven.navigate('OrderDetails', { id }), first.id)
  await button('Cancel order').click()
  await app.loseAnswer('DELETE', '**/api/v1/orders/*')
  await button('Confirm cancel order').dblclick()
  await expect(page.getByText('Order - Cancelled')).toBeVisible()

  await button('Order again').dblclick()
  const basket = button(/View Basket/)
  await expect(basket).toContainText('30.00')
  await basket.click()
  await button('Confirm Order').click()
  await button('Choose this location').first().click()
  await expect(page.getByText('PAYMENT OPTIONS')).toBeVisible()
  await expect(page.getByRole('radio', { name: 'ENDING 0008' })).toBeChecked()
  await app.loseAnswer('POST', '**/api/v1/orders')
  await button('Continue').dblclick()
  await page.frameLocator('iframe').getByRole('button', { name: 'Confirm payment' }).click()

  // The new order opens by itself.
  await expect(page.getByText(/to make changes before it is confirmed/)).toBeVisible({ timeout: 30_000 })
  const [, second, ...others] = await app.getNewOrders()
  expect(others).toEqual([])
  const advance = (to: string) => app.control(`POST /orders/${second!.id}/advance`, { to })
  await advance('collecting')
  await expect(page.getByText('The kitchen is preparing your order')).toBeVisible()
  await advance('out_for_delivery')
  await expect(page.getByText('Ali Karim').last()).toBeVisible()
  await advance('delivered')

  await button('Not so good').dblclick()
  await page.getByRole('checkbox', { name: 'Cold' }).click()
  await button('Submit').dblclick()
  await expect(page.getByText('Thank you for your feedback!')).toBeVisible()
  const reviews = (await app.control('GET /log?match=POST%20/orders/*')) as { path: string }[]
  expect(reviews.filter(({ path }) => path.endsWith('/reviews'))).toHaveLength(1)
  // Right after "Submit" a tap counts as the second one on that.
  await page.waitForTimeout(400)
  await button('Back to main menu').click()
  await expect(page.getByText(/^# 1009/)).toHaveCount(0)
  await page.evaluate(id => tarven.navigate('OrderDetails', { id }), second!.id)
  await expect(page.getByTestId('tracking-delivery').getByText('Order again')).toBeVisible()
  await expect(button('Not so good')).toHaveCount(0)
})
