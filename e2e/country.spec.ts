import type { Page } from '@playwright/test'
import { expect, test } from './app'

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click()

for (const { locale, customer, countries, texts } of [
  {
    locale: 'en-US',
    customer: 501,
    countries: ['Saudi Arabia', 'Bahrain', 'United Arab Emirates'],
    texts: {
      skip: 'Skip for now',
      change: 'Choose a country',
      dish: /^Grilled Chicken Burger, /,
      add: /^Add to order/,
      basket: /^1 ?View Basket/,
      confirm: 'Confirm Order',
      search: 'Search manually',
      branch: /^Seef/,
      abroad: /^Balad/,
      order: 'Order Here',
      prices: ['BD 2.300', 'AED 23.00'],
      vat: 'VAT (10%)',
    },
  },
  {
    locale: 'ar-SA',
    customer: 505,
    countries: ['السعودية', 'البحرين', 'الإمارات'],
    texts: {
      skip: 'لاحقًا',
      change: 'اختيار الدولة',
      dish: /^برجر دجاج مشوي, /,
      add: /^إضافة إلى الطلب/,
      basket: /عرض السلة/,
      confirm: 'تأكيد الطلب',
      search: 'البحث يدويًا',
      branch: /^السيف/,
      abroad: /^البلد/,
      order: 'الطلب من هذا الفرع',
      prices: ['د.ب ٢.٣٠٠', 'د.إ ٢٣.٠٠'],
      vat: '(١٠٪)',
    },
  },
] as const) {
  test.describe(locale, () => {
    // The phone doesn't tell where it is.
    test.use({ locale, permissions: [] })

    test('in another country the customer finds its menu, its money and an empty basket', async ({ page, app }) => {
      test.slow()
      const [arabia, bahrain, emirates] = countries
      const addDish = async () => {
        await press(page, texts.dish)
        await press(page, texts.add)
      }
      const moveTo = async (country: string) => {
        await press(page, texts.change)
        await press(page, country)
        await press(page, texts.skip)
      }
      await app.control('PATCH /settings', {
        featureFlags: {
          enableInternationalPickupOrdersForBH: true,
          enableInternationalPickupOrdersForAE: true,
          enableInStoreOrderingInUAE: true,
        },
      })
      await app.open()
      await press(page, arabia)
      await press(page, texts.skip)
      await app.signIn(customer)
      await addDish()
      await expect(page.getByRole('button', { name: texts.basket })).toBeVisible()

      await moveTo(emirates)
      await expect(page.getByRole('button', { name: texts.basket })).toBeHidden()
      await press(page, texts.dish)
      await expect(page.getByRole('button', { name: texts.add })).toContainText(texts.prices[1])
      await page.evaluate(() => tarven.navigate('Home'))

      await moveTo(bahrain)
      await addDish()
      await press(page, texts.basket)
      await press(page, texts.confirm)
      await press(page, texts.search)
      await press(page, 'OK')
      await expect(page.getByRole('button', { name: texts.branch })).toBeVisible()
      await expect(page.getByRole('button', { name: texts.abroad })).toBeHidden()
      await press(page, texts.branch)
      await press(page, texts.order)
      await expect(page.getByText(texts.vat)).toBeVisible()
      // Covered screens keep theirs.
      await expect(page.getByText(texts.prices[0]).last()).toBeVisible()
      // The list of this country and that of all arrive in either order.
      const getAskedCountries = async () => {
        const asked = (await app.control('GET /log?match=GET%20/payment_methods')) as { query: { country?: string } }[]
        return asked.map(({ query }) => query.country)
      }
      await expect.poll(getAskedCountries).toContain('BH')
    })
  })
}
