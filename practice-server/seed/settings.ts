import type { Configuration } from '../../app/types/configuration'
import { countries } from '../countries'
import type { Settings } from '../world'

const withOptions = [101, 102, 103, 110, 130]

export const makeSettings = (pace: number): Settings => ({
  featureFlags: {
    enablePickupOrders: true,
    onlineZolkThru: true,
    enableInStoreOrdering: true,
    deliveryAreaMenu: true,
    savedLocations: true,
    enableNewSavedLocationFlow: true,
    enableNewCurbsideFlow: true,
    lastRestaurantRecentlyOrderedFrom: true,
    groupOrders: true,
    enableDiscounts: true,
    upsellingFeature: true,
    enableDynamicCombo: true,
    enableDynamicFavoriteList: true,
    favoriteOrderFeature: true,
    quickReorderFeature: true,
    itemCustomizations: true,
    itemCustomizationsProducts: Object.values(countries).flatMap(({ idShift }) => withOptions.map(id => id + idShift)),
    enableNewProductPageDesign: true,
    showCalorieBurnTime: true,
    enableBasketVibration: true,
    enableStcpayFeature: true,
    enableNewPickupDesign: true,
    enableNewDeliveryDesign: true,
    enableNewInstoreDesign: true,
    enableNewCurbsideDesign: true,
    pickupCustomerArrivalFlow: true,
    showSosNumber: true,
    showEptForInStoreOrdering: true,
    enableOrderRatings: true,
    enableOrderFeedback: true,
    enableEditOrderButton: true,
    enableCustomerPersonalQuestions: true,
    enableNationalDayCampaign: false,
  },
  adminConfiguration: {
    orderBasketTotal: 200000,
    mapViewUpdateFrequency: 10,
    customerDistanceFromBranchMeters: 150,
    cancellationWindowSeconds: 120,
    pickupGracePeriodSeconds: 0,
    itemCustomizationsCountries: ['SA'],
  },
  gateways: { isApplePayEnabled: true, card: 'mastercard', applePay: 'hyperpay', stcPay: 'hyperpay' },
  minimumVersion: '1.0.0',
  areaAlerts: [],
  serviceFeePercent: 0,
  deliveryFee: 1150,
  bankPage: 'ask',
  payment: 'ok',
  checkFetches: 1,
  estimateFetches: 3,
  pace,
  push: true,
})

export const nutritionalInformationTranslations: Configuration['nutritionalInformationTranslations'] = {
  cal: { unit: { en: 'Cal', ar: 'سعرة' } },
}
