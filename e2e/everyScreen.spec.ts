import { AxeBuilder } from '@axe-core/playwright'
import type { Page } from '@playwright/test'
import type { RootRoutes } from '../app/types/routes'
import { expect, test } from './app'

const place = { latitude: 24.714, longitude: 46.6732543, locationName: 'Home', buildingInfo: 'Villa 12' }
const policy = { pageUrl: '/web/privacy_policy' }

type Stop = { [Name in keyof RootRoutes]: [name: Name, params?: RootRoutes[Name]] }[keyof RootRoutes]

const guestStops: Stop[] = [
  ['Profile'],
  ['CountryPicker'],
  ['AllergensGuide'],
  ['GenericWebView', policy],
  ['Auth', { screen: 'Login' }],
  ['Auth', { screen: 'Register' }],
  ['Auth', { screen: 'Reset' }],
  ['Auth', { screen: 'GenericWebView', params: policy }],
]

const customerStops: Stop[] = [
  ['Item', { productId: 101 }],
  ['Item', { productId: 121 }],
  ['Payment'],
  ['PayWithCard'],
  ['Cards'],
  ['AddCard'],
  ['SavedCars', { screen: 'carsList' }],
  ['SavedCars', { screen: 'addCar' }],
  ['CurbsideGuideScreen'],
  ['Location'],
  ['PickupLocationList'],
  ['SavedLocationForm', place],
  ['ViewSavedLocation', { ...place, locationId: 71 }],
  ['ScannerPermissions', { featureName: 'camera', grantPermission: () => undefined }],
  ['QrCodeScanner', { cameraPermissionStatus: 'granted' }],
  ['OrderHistory'],
  ['PostRating', { orderId: 907, rating: 0 }],
  ['Order', { id: 907 }],
  ['QRCodeDetails', { id: 907 }],
  ['Profile'],
  ['Account'],
  ['AccountDeletion'],
  ['Auth', { screen: 'SmsSecure' }],
]

/** Opens a screen above the menu, waits until it has loaded, and checks it. */
async function visit(page: Page, stop: Stop) {
  const menu = page.getByTestId('ChannelPicker')
  await page.evaluate(() => tarven.navigate('Home'))
  await expect(menu).toBeVisible()
  // What a page can't take over, functions, is left out.
  const [name, params] = JSON.parse(JSON.stringify(stop)) as [string, object?]
  await page.evaluate(([name, params]) => tarven.navigate(name, params), [name, params] as const)
  await expect(menu).toBeHidden()
  await expect(page.getByRole('progressbar')).toHaveCount(0)

  const { violations } = await new AxeBuilder({ page }).analyze()
  const faults = violations.map(({ id, nodes }) => `${id}: ${nodes[0]?.html}`)
  expect.soft(faults, JSON.stringify(stop)).toEqual([])
  expect.soft(await getWordsBeyondEdges(page), JSON.stringify(stop)).toEqual([])
}

/** Words that begin or end outside the window, and that no swipe brings in. */
const getWordsBeyondEdges = (page: Page) =>
  page.evaluate(() => {
    const canSwipe = (element: Element | null): boolean =>
      !!element &&
      ((/auto|scroll/.test(getComputedStyle(element).overflowX) && element.scrollWidth > element.clientWidth) ||
        canSwipe(element.parentElement))
    return Array.from(document.querySelectorAll('[role=main] [dir], [role=main] [role=button]'))
      .filter(element => {
        const { left, right, width } = element.getBoundingClientRect()
        return (
          width > 1 &&
          (left < -1 || right > innerWidth + 1) &&
          !element.closest('[aria-hidden=true]') &&
          !canSwipe(element)
        )
      })
      .map(element => element.textContent)
      .filter(Boolean)
  })

for (const [locale, preferredLocale, skip] of [
  ['en-US', 'en', 'Skip for now'],
  ['ar-SA', 'ar', 'لاحقًا'],
] as const) {
  test.describe(locale, () => {
    test.use({ locale, viewport: { width: 320, height: 640 }, contextOptions: { reducedMotion: 'reduce' } })

    test('every screen fits a narrow phone, and an accessibility check finds nothing', async ({ page, app }) => {
      test.slow()
      await app.control('PATCH /customers/501', { preferredLocale })
      await app.open()
      await page.getByRole('button', { name: skip }).click()
      for (const stop of guestStops) await visit(page, stop)

      await page.evaluate(() => tarven.navigate('Home'))
      await app.signIn(501)
      await page.evaluate(() => {
        tarven.store.dispatch({ type: 'ADD_TO_BASKET', payload: { id: 1, item: { id: 101 }, quantity: 1 } })
      })
      for (const stop of customerStops) await visit(page, stop)
    })
  })
}
