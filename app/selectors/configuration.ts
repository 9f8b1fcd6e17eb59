import type { RootState } from '../state/rootReducer'
import type { FeatureFlag, FeatureFlags } from '../types/configuration'
import { CUSTOMER_DISTANCE_FROM_BRANCH_METERS, DEFAULT_MAP_VIEW_UPDATE_FREQUENCY } from '../utils/configuration'
import { DEFAULT_COUNTRY, ORDERED_COUNTRIES, type Country } from '../utils/countries'
import { SECOND, TWO_MINUTES_IN_SECONDS } from '../utils/durations'
import { GROUP_ORDER_COUNTRY } from '../utils/groupOrders'
import { getChosenCountry, getCountry, getProductCountryCode } from './countries'
import { createSelector } from './createSelector'

const getFlags = (state: RootState) => state.configState.config.featureFlags
const getSettings = (state: RootState) => state.configState.config.adminConfiguration

// The server's switches. An absent one is off; what must wait for the server's first answer can tell absent from false.

/** Whether the server has ever sent them to this phone. */
export const isConfigured = (state: RootState) => Object.keys(getFlags(state) ?? {}).length > 0

const readFlag = (flag: FeatureFlag) => (state: RootState) => getFlags(state)?.[flag]

export const isSwitchedOn = (state: RootState, flag: FeatureFlag) => !!getFlags(state)?.[flag]

export const isNationalDayCampaignEnabled = readFlag('enableNationalDayCampaign')
export const isDeliveryEstimationPopupEnabled = readFlag('enableDeliveryEstimationTimePopup')
export const isPickupFromDriveThruEnabled = readFlag('onlineZolkThru')
export const isInStoreEnabled = readFlag('enableInStoreOrdering')
export const getDeliveryAreaMenu = readFlag('deliveryAreaMenu')
export const isSavedLocationsEnabled = readFlag('savedLocations')
export const isNewSavedLocationFlowEnabled = readFlag('enableNewSavedLocationFlow')
export const isLastRestaurantRecentlyOrderedFromEnabled = readFlag('lastRestaurantRecentlyOrderedFrom')
export const isCurbsideV2 = readFlag('enableNewCurbsideFlow')
export const isQuickReorderEnabled = readFlag('quickReorderFeature')
export const isPosSettledTimeEnabled = readFlag('posSettledTime')
export const isFavoriteOrderEnabled = readFlag('favoriteOrderFeature')
export const isDynamicFavoriteListEnabled = readFlag('enableDynamicFavoriteList')
export const isDynamicComboEnabled = readFlag('enableDynamicCombo')
export const isUpsellingEnabled = readFlag('upsellingFeature')
export const isDiscountsEnabled = readFlag('enableDiscounts')
export const isBasketVibrationEnabled = readFlag('enableBasketVibration')
export const isNewProductPageDesignEnabled = readFlag('enableNewProductPageDesign')
export const isShowCalorieBurnTimeEnabled = readFlag('showCalorieBurnTime')
export const isStcPayEnabled = readFlag('enableStcpayFeature')
export const isEnableMitForCheckoutGatewayEnabled = readFlag('enableMitForCheckoutGateway')
export const isQuickRegisterEnabled = readFlag('enableQuickRegister')
export const isFetchStepsEnabled = readFlag('enableFetchSteps')
export const isEnableCustomerPersonalQuestions = readFlag('enableCustomerPersonalQuestions')
export const isOrderRatingsEnabled = readFlag('enableOrderRatings')
export const isOrderFeedbackEnabled = readFlag('enableOrderFeedback')
export const isArchiveOrdersEnabled = readFlag('useArchiveOrders')
export const isEditOrderEnabled = readFlag('enableEditOrderButton')
export const isEnableConfigurableCancelationEnabled = readFlag('enableConfigurableCancelation')
export const isHideDriverPhoneEnabled = readFlag('enableHideDriverPhone')
export const isPickupCustomerArrivalFlowEnabled = readFlag('pickupCustomerArrivalFlow')
export const isShowSosNumberEnabled = readFlag('showSosNumber')
export const isShowEptForInStoreOrderingEnabled = readFlag('showEptForInStoreOrdering')
export const isNewPickupDesignEnabled = readFlag('enableNewPickupDesign')
export const isNewDeliveryDesignEnabled = readFlag('enableNewDeliveryDesign')
export const isNewInStoreDesignEnabled = readFlag('enableNewInstoreDesign')

/** Whether the second design of the product page is used. */
export const isV2ItemScreen = (state: RootState) => !!getFlags(state)?.enableItemScreenV2

// Switches that depend on a country.

export const isPickupEnabled = (state: RootState) =>
  getFlags(state)?.[(getChosenCountry(state) ?? DEFAULT_COUNTRY).pickupFlag]

const isOpen = ({ openingFlag }: Country, flags: FeatureFlags | undefined) => !!openingFlag && !!flags?.[openingFlag]

export const isInternationalOrdersEnabled = (state: RootState) =>
  ORDERED_COUNTRIES.some(country => isOpen(country, getFlags(state)))

/** What the country picker offers. */
export const getEnabledCountries = createSelector([getFlags], flags =>
  ORDERED_COUNTRIES.filter(country => !country.isListedOnceOpen || isOpen(country, flags)),
)

export const isGroupOrderingEnabled = (state: RootState) =>
  getCountry(state) === GROUP_ORDER_COUNTRY && !!getFlags(state)?.groupOrders

/** Whether Checkout.com takes the card payments. */
export function isCardsV2Checkoutcom(state: RootState) {
  const flag = getChosenCountry(state)?.checkoutcomFlag
  return isSwitchedOn(state, 'checkoutGatewayForCards') || (!!flag && isSwitchedOn(state, flag))
}

export const isItemCustomizationsEnabled = (state: RootState) =>
  !!getFlags(state)?.itemCustomizations &&
  !!getSettings(state)?.itemCustomizationsCountries?.includes(getProductCountryCode(state))

const noProducts: number[] = []

/** The products whose options can be changed. */
export const getItemCustomizationsProducts = (state: RootState) =>
  getFlags(state)?.itemCustomizationsProducts ?? noProducts

// Settings. What stands behind ?? is for a setting that is absent: a stored 0 stays 0.

/** In minor units. */
export const getMaxBasketTotal = (state: RootState) => getSettings(state)?.orderBasketTotal
export const isTooMuchForOrder = (state: RootState, total: number) => total > (getMaxBasketTotal(state) ?? Infinity)

/** Milliseconds between two looks at the driver's position. */
export const getMapViewUpdateFrequency = (state: RootState) =>
  (getSettings(state)?.mapViewUpdateFrequency ?? DEFAULT_MAP_VIEW_UPDATE_FREQUENCY) * SECOND

export const getCustomerDistanceFromBranchMeters = (state: RootState) =>
  getSettings(state)?.customerDistanceFromBranchMeters ?? CUSTOMER_DISTANCE_FROM_BRANCH_METERS

export const getCancellationWindowSeconds = (state: RootState) =>
  getSettings(state)?.cancellationWindowSeconds ?? TWO_MINUTES_IN_SECONDS

/** For how many seconds a new order can be cancelled. */
export const getConfiguredCancellationWindowSeconds = (state: RootState) =>
  isEnableConfigurableCancelationEnabled(state) ? getCancellationWindowSeconds(state) : TWO_MINUTES_IN_SECONDS

export const getPickupGracePeriodSeconds = (state: RootState) => getSettings(state)?.pickupGracePeriodSeconds ?? 0

export const getNutritionalInformationTranslations = (state: RootState) =>
  state.configState.config.nutritionalInformationTranslations
