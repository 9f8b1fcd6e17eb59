import type { ItemsFilter } from './catalogue'
import type { CountryCode } from './countries'
import type { Names } from './languages'

/** The server's switches; absent means off, but for the national-day campaign, where absent lets the date decide. */
export type FeatureFlags = { itemCustomizationsProducts?: number[] } & Partial<Record<FeatureFlag, boolean>>

export type FeatureFlag =
  | 'checkoutGatewayForCards'
  | 'checkoutGatewayForCardsAE'
  | 'checkoutGatewayForCardsSA'
  | 'deliveryAreaMenu'
  | 'enableBasketVibration'
  | 'enableConfigurableCancelation'
  | 'enableCustomerPersonalQuestions'
  | 'enableDeliveryEstimationTimePopup'
  | 'enableDiscounts'
  | 'enableDynamicCombo'
  | 'enableDynamicFavoriteList'
  | 'enableEditOrderButton'
  | 'enableFetchSteps'
  | 'enableHideDriverPhone'
  | 'enableInStoreOrdering'
  | 'enableInStoreOrderingInUAE'
  | 'enableInternationalPickupOrdersForAE'
  | 'enableInternationalPickupOrdersForBH'
  | 'enableItemScreenV2'
  | 'enableMitForCheckoutGateway'
  | 'enableNationalDayCampaign'
  | 'enableNewCurbsideDesign'
  | 'enableNewCurbsideFlow'
  | 'enableNewDeliveryDesign'
  | 'enableNewInstoreDesign'
  | 'enableNewPickupDesign'
  | 'enableNewProductPageDesign'
  | 'enableNewSavedLocationFlow'
  | 'enableOrderFeedback'
  | 'enableOrderRatings'
  | 'enablePickupOrders'
  | 'enableQuickRegister'
  | 'enableStcpayFeature'
  | 'favoriteOrderFeature'
  | 'groupOrders'
  | 'itemCustomizations'
  | 'lastRestaurantRecentlyOrderedFrom'
  | 'onlineZolkThru'
  | 'pickupCustomerArrivalFlow'
  | 'posSettledTime'
  | 'quickReorderFeature'
  | 'savedLocations'
  | 'showCalorieBurnTime'
  | 'showEptForInStoreOrdering'
  | 'showSosNumber'
  | 'upsellingFeature'
  | 'useArchiveOrders'

export type AdminConfiguration = {
  /** Largest basket total, in minor units. */
  orderBasketTotal?: number
  /** Seconds between two looks at the driver's position. */
  mapViewUpdateFrequency?: number
  customerDistanceFromBranchMeters?: number
  cancellationWindowSeconds?: number
  pickupGracePeriodSeconds?: number
  itemCustomizationsCountries?: CountryCode[]
}

/** After a restart only `featureFlags` is there until the server has answered. */
export type Configuration = {
  featureFlags?: FeatureFlags
  featureFlagsLoading?: boolean
  adminConfiguration?: AdminConfiguration
  itemsFilters?: ItemsFilter[]
  nutritionalInformationTranslations?: Record<string, { unit?: Names; name?: Names }>
}
