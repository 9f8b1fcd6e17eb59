import { expect, test } from './app'

test('an order is brought to the car of a new customer, though the signal goes at the parking bay', async ({
  page,
  app,
}) => {
  test.slow()
  const button = (name: string | RegExp) => page.getByRole('button', { name })
  await app.open()
  await page.getByRole('radio', { name: 'Pickup from a restaurant' }).click()
  await button('Choose a restaurant').click()
  await page.getByRole('radio', { name: 'Car Pickup' }).click()
  await expect(button('Wurud')).toBeHidden()
  await button(/^Olaya Riyadh/).click()
  await page.getByRole('checkbox', { name: 'Bring it to my car' }).click()
  await button('Order Here').click()
  await expect(page.getByTestId('ChannelPicker')).toContainText('Car Pickup')

  await button(/^Classic Burger/).click()
  await button(/Add to order/).click()
  await button(/View Basket/).click()
  await button('Confirm Order').click()

  await page.getByRole('link', { name: 'Need to register?' }).click()
  await page.getByRole('textbox', { name: 'FIRST NAME' }).fill('Saad')
  await page.getByRole('textbox', { name: 'MOBILE' }).fill('٠٥٥١٢٣٤٥٦٧')
  await page.getByRole('textbox', { name: 'EMAIL ADDRESS' }).fill('saad@example.com')
  await page.getByRole('textbox', { name: 'PASSWORD' }).fill('Passw0rd!')
  await button('Register').click()
  await page.getByRole('textbox', { name: 'Digit 1 of the code' }).pressSequentially('1234')

  // The car is asked for before the money, and says what is missing.
  const goOn = button('Continue')
  await goOn.click()
  await expect(page.getByRole('alert')).toBeVisible()
  await page.getByRole('radio', { name: 'SUV' }).click()
  await page.getByRole('radio', { name: 'WHITE' }).click()
  await page.getByLabel('CAR PLATE NUMBER').fill('4821 KSA')
  await page.getByRole('switch', { name: 'Save this car?' }).click()
  await goOn.click()
  await expect(button(/Bring it to my car/)).toContainText('4821 KSA')
  await expect(page.getByRole('checkbox', { name: 'Bring it to my car' })).toBeChecked()
  await button('Pay with').first().click()
  await expect(page.getByText('Processing your order')).toBeVisible({ timeout: 20_000 })

  await app.serve('prepared')
  const arrived = button('I have arrived')
  await expect(arrived).toBeEnabled()
  await app.loseAnswer('POST', '**/customer_arrival')
  await arrived.click()
  await expect(arrived).toBeHidden({ timeout: 15_000 })

  await app.serve('out_for_delivery')
  await expect(page.getByText('turn on your hazard lights')).toBeVisible()
  await expect(page.getByText('Team Member')).toBeVisible()
  await app.serve('delivered')
  await expect(button('Order again')).toBeVisible()

  expect(await app.getNewOrders()).toEqual([expect.objectContaining({ deliveryMethod: 'curbside' })])
  const { customers } = (await app.control('GET /state')) as { customers: { telephone: string; cars: object[] }[] }
  expect(customers.find(({ telephone }) => telephone.endsWith('551234567'))?.cars).toEqual([
    expect.objectContaining({ plateNumber: '4821 KSA', shape: 'SUV', saved: true }),
  ])
})
