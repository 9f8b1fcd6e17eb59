import { doSetProducts } from '../state/catalogue'
import { doSetConfig } from '../state/configuration'
import { setCountry } from '../state/location'
import type { RootState } from '../state/rootReducer'
import { makeProduct } from '../testing/catalogue'
import { stateAfter } from '../testing/state'
import type { AdminConfiguration, FeatureFlags } from '../types/configuration'
import type { CountryCode } from '../types/countries'
import {
  getCancellationWindowSeconds,
  getConfiguredCancellationWindowSeconds,
  getCustomerDistanceFromBranchMeters,
  getEnabledCountries,
  getItemCustomizationsProducts,
  getMapViewUpdateFrequency,
  getMaxBasketTotal,
  getPickupGracePeriodSeconds,
  isCardsV2Checkoutcom,
  isGroupOrderingEnabled,
  isInStoreEnabled,
  isInternationalOrdersEnabled,
  isItemCustomizationsEnabled,
  isPickupEnabled,
} from './configuration'
import { getFilters, getSelectedFilter } from './menus'

type Given = { flags?: FeatureFlags; settings?: AdminConfiguration; country?: CountryCode; products?: CountryCode[] }

/** After a restart, when the switches and settings are the given ones and all else is absent. */
const stateWith = ({ flags, settings, country, products = [] }: Given) =>
  stateAfter(
    doSetConfig({ featureFlags: flags, adminConfiguration: settings }),
    ...(country ? [setCountry(country)] : []),
    doSetProducts(products.map(countryCode => makeProduct({ countryCode }))),
  )

const codes = (state: RootState) => getEnabledCountries(state).map(({ countryCode }) => countryCode)

test.each<[string, (state: RootState) => unknown, Given, unknown]>([
  ['a switch that nobody has told', isInStoreEnabled, {}, undefined],
  ['a switch that is off', isInStoreEnabled, { flags: { enableInStoreOrdering: false } }, false],
  ['pickup without a country', isPickupEnabled, { flags: { enablePickupOrders: true } }, true],
  ['pickup in Bahrain', isPickupEnabled, { flags: { enablePickupOrders: true }, country: 'BH' }, undefined],
  [
    'pickup in the Emirates',
    isPickupEnabled,
    { flags: { enableInternationalPickupOrdersForAE: true }, country: 'AE' },
    true,
  ],
  ['group orders in Bahrain', isGroupOrderingEnabled, { flags: { groupOrders: true }, country: 'BH' }, false],
  ['group orders in Saudi Arabia', isGroupOrderingEnabled, { flags: { groupOrders: true }, country: 'SA' }, true],
  ['international orders', isInternationalOrdersEnabled, { flags: { enableInStoreOrderingInUAE: true } }, true],
  ['no international orders', isInternationalOrdersEnabled, {}, false],
  ['countries', codes, {}, ['SA', 'AE']],
  ['countries with Bahrain', codes, { flags: { enableInternationalPickupOrdersForBH: true } }, ['SA', 'BH', 'AE']],
  [
    'cards by Checkout.com everywhere',
    isCardsV2Checkoutcom,
    { flags: { checkoutGatewayForCards: true, checkoutGatewayForCardsAE: false }, country: 'AE' },
    true,
  ],
  [
    'cards by Checkout.com elsewhere',
    isCardsV2Checkoutcom,
    { flags: { checkoutGatewayForCardsSA: true }, country: 'AE' },
    false,
  ],
  [
    'cards by Checkout.com without a country',
    isCardsV2Checkoutcom,
    { flags: { checkoutGatewayForCardsSA: true } },
    false,
  ],
  [
    'changeable options with an empty catalogue',
    isItemCustomizationsEnabled,
    { flags: { itemCustomizations: true }, settings: { itemCustomizationsCountries: ['SA'] } },
    true,
  ],
  [
    'changeable options: the country of the catalogue counts, not the chosen one',
    isItemCustomizationsEnabled,
    {
      flags: { itemCustomizations: true },
      settings: { itemCustomizationsCountries: ['SA'] },
      country: 'SA',
      products: ['AE'],
    },
    false,
  ],
  ['changeable options without a list', isItemCustomizationsEnabled, { flags: { itemCustomizations: true } }, false],
  ['changeable products', getItemCustomizationsProducts, {}, []],
  ['absent settings: map', getMapViewUpdateFrequency, {}, 10_000],
  ['absent settings: distance', getCustomerDistanceFromBranchMeters, {}, 150],
  ['absent settings: cancelling', getCancellationWindowSeconds, {}, 120],
  ['absent settings: grace', getPickupGracePeriodSeconds, {}, 0],
  ['absent settings: total', getMaxBasketTotal, {}, undefined],
  ['a stored 0', getMapViewUpdateFrequency, { settings: { mapViewUpdateFrequency: 0 } }, 0],
  ['a frequency in seconds', getMapViewUpdateFrequency, { settings: { mapViewUpdateFrequency: 15 } }, 15_000],
  [
    'a cancel window that is switched off',
    getConfiguredCancellationWindowSeconds,
    { settings: { cancellationWindowSeconds: 300 } },
    120,
  ],
  [
    'a cancel window that is switched on',
    getConfiguredCancellationWindowSeconds,
    { flags: { enableConfigurableCancelation: true }, settings: { cancellationWindowSeconds: 300 } },
    300,
  ],
  ['no filter chosen', getSelectedFilter, {}, 'all'],
  ['no filters', getFilters, {}, []],
])('%s', (_, read, given, answer) => {
  expect(read(stateWith(given))).toEqual(answer)
})
