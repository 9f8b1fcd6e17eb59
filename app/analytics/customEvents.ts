import type { UnknownAction } from '@reduxjs/toolkit'
import { analytics } from '../platform/analytics'
import * as events from '../state/analytics'
import { doLoadOrderToBasket } from '../state/basket'
import { logOrderOptionsDialogSelection } from '../state/locationRequests'
import { markFavorite } from '../state/orders'
import { track } from './trackers'

type Creator = { type: string; match: (action: UnknownAction) => action is UnknownAction }

/** Actions that say all by having happened. */
const plain: [Creator, string][] = [
  [events.customerCareContact, events.FIREBASE_CUSTOMER_CONTACT],
  [events.analyticsPaymentAddCard, events.FIREBASE_PAYMENT_ADD_CARD],
  [events.viewAllergensModal, events.FIREBASE_VIEW_ALLERGENS_MODAL],
  [events.orderFeedbackSubmitted, events.FIREBASE_ORDER_FEEDBACK_SUBMITTED],
  [events.mostRecentRestaurantClicked, events.FIREBASE_MOST_RECENT_RESTAURANT_CLICKED],
  [events.savedLocationCreateValid, events.FIREBASE_SAVED_LOCATION_CREATE_VALID],
  [events.savedLocationCreateInvalid, events.FIREBASE_SAVED_LOCATION_CREATE_INVALID],
  [events.savedLocationPreExistingChosen, events.FIREBASE_SAVED_LOCATION_PRE_EXISTING_CHOSEN],
  [events.newSavedLocationButtonClicked, events.FIREBASE_NEW_SAVED_LOCATION_BUTTON_CLICKED],
  [events.editSavedLocationIconClicked, events.FIREBASE_EDIT_SAVED_LOCATION_ICON_CLICKED],
  [events.deleteSavedLocatioConfirmed, events.FIREBASE_DELETE_SAVED_LOCATION_CONFIRMED],
  [events.selectedDeliveryLocationFar, events.FIREBASE_DELIVERY_LOCATION_FAR],
  [events.selectedDeliveryLocationNear, events.FIREBASE_DELIVERY_LOCATION_NEAR],
  [events.selectedDeliveryLocationWithoutGps, events.FIREBASE_DELIVERY_LOCATION_WITHOUT_GPS],
  [events.openCameraOptionClicked, events.FIREBASE_OPEN_CAMERA_OPTION_CLICKED],
  [events.inStoreOrderFlow, events.FIREBASE_IN_STORE_ORDER_FLOW],
  [events.scanInvalidQrCode, events.FIREBASE_SCAN_INVALID_CODE],
  [events.inStoreOrderBranchUnavailable, events.FIREBASE_IN_STORE_ORDER_BRANCH_UNAVAILABLE],
  [events.curbsideOrderFlow, events.FIREBASE_CURBSIDE_ORDER_FLOW],
  [events.curbsideOrderBranchUnavailable, events.FIREBASE_CURBSIDE_BRANCH_UNAVAILABLE],
  [events.basketPreviewDisplayed, events.FIREBASE_BASKET_PREVIEW_DISPLAYED],
  [events.basketPreviewNotDisplayed, events.FIREBASE_BASKET_PREVIEW_NOT_DISPLAYED],
  [events.productHeartIconPressed, events.FIREBASE_PRODUCT_HEART_ICON_PRESSED],
  [events.favoriteListAddedToBasketFromDetails, events.FIREBASE_FAVORITE_LIST_PRODUCTS_ADDED_TO_BASKET_FROM_DETAILS],
  [events.favoriteListAddedToBasketFromViewAll, events.FIREBASE_FAVORITE_LIST_PRODUCTS_ADDED_TO_BASKET_FROM_VIEW_ALL],
  [events.carouselComboPressed, events.FIREBASE_CAROUSEL_COMBO_PRESSED],
  [events.viewAllComboPressed, events.FIREBASE_VIEW_ALL_COMBO_PRESSED],
  [events.addNewFavoriteListPressed, events.FIREBASE_ADD_NEW_FAVORITE_LIST_PRESSED],
]

/** Their types are the names of their events. */
const named: Creator[] = [
  events.trackEditOrderPressed,
  events.trackCancelOrderPressed,
  events.trackRemindMeLaterPressed,
  events.trackNutritionalInfoClicked,
  events.trackAllergensClicked,
  events.trackDietaryClicked,
  events.trackProductUpsellingButtonClicked,
  events.orqRequestFailedOrTimeout,
  events.orqRequestSuccess,
]

/** The service takes no lists of numbers. */
const withCategories = <Ids extends { categoriesId?: number[] }>({ categoriesId, ...ids }: Ids) => ({
  ...ids,
  categoriesId: categoriesId?.join(','),
})

const ofOrder = (id: number) => ({ transaction_id: String(id) })

export const customTrackers = [
  ...plain.map(([creator, name]) => track(creator, () => analytics.logEvent(name))),
  ...named.map(creator => track(creator, () => analytics.logEvent(creator.type))),

  track(events.viewNutrition, ({ payload }) => analytics.logEvent(events.FIREBASE_VIEW_NUTRITION, payload)),
  track(events.expandDriverTrackingMap, ({ payload }) =>
    analytics.logEvent(events.FIREBASE_EXPAND_DRIVER_TRACKING_MAP, ofOrder(payload)),
  ),
  track(events.closeDriverTrackingMap, ({ payload }) =>
    analytics.logEvent(events.FIREBASE_CLOSE_DRIVER_TRACKING_MAP, ofOrder(payload)),
  ),
  track(events.contactDriver, ({ payload: { orderId, method } }) =>
    analytics.logEvent(events.FIREBASE_CONTACT_DRIVER, { ...ofOrder(orderId), method }),
  ),
  track(events.viewGroupOrderInvoice, ({ payload }) =>
    analytics.logEvent(events.FIREBASE_VIEW_GROUP_ORDER_RECEIPT, ofOrder(payload)),
  ),
  track(events.analyticsPaymentFailed, ({ payload }) => analytics.logEvent(events.FIREBASE_PAYMENT_FAILED, payload)),
  track(logOrderOptionsDialogSelection, ({ payload }) =>
    analytics.logEvent(events.FIREBASE_ORDER_OPTIONS_DIALOG_SELECTION, { selection: payload }),
  ),
  track(doLoadOrderToBasket, ({ payload: { screenName } }) =>
    analytics.logEvent(`${events.FIREBASE_ORDER_AGAIN}_${screenName}`),
  ),
  track(markFavorite, ({ payload: { favorite, screenName } }) =>
    analytics.logEvent(`${events.FIREBASE_FAVORITE_ORDER}_${favorite}_${screenName}`),
  ),
  track(events.analyticsFirebaseArrivalFlowEvent, ({ payload: { orderId, event, errorMessage } }) =>
    analytics.logEvent(event, { ...ofOrder(orderId), error_message: errorMessage }),
  ),
  track(events.upsellingImageClicked, ({ payload }) =>
    analytics.logEvent(events.FIREBASE_UPSELLING_IMAGE_CLICKED, { productId: payload }),
  ),
  track(events.upsellingButtonClicked, ({ payload }) =>
    analytics.logEvent(events.FIREBASE_UPSELLING_BUTTON_CLICKED, { productId: payload }),
  ),
  track(events.orderRatingThumbsClicked, ({ payload }) =>
    analytics.logEvent(events.FIREBASE_ORDER_RATING_THUMBS_CLICKED, { orderId: payload }),
  ),
  track(events.trackEptOptimization, ({ payload }) => analytics.logEvent(events.FIREBASE_EPT_OPTIMIZATION, payload)),
  track(events.inStoreOrderLocationFar, ({ payload }) =>
    analytics.logEvent(events.FIREBASE_IN_STORE_ORDER_LOCATION_FAR, payload),
  ),
  track(events.curbsideOrderLocationFar, ({ payload }) =>
    analytics.logEvent(events.FIREBASE_CURBSIDE_LOCATION_FAR, payload),
  ),
  track(events.dynamicHeroItemClicked, ({ payload }) =>
    analytics.logEvent(events.FIREBASE_DYNAMIC_HERO_ITEM_CLICKED, withCategories(payload)),
  ),
  track(events.dynamicHeroAddedToBasket, ({ payload }) =>
    analytics.logEvent(events.FIREBASE_DYNAMIC_HERO_PRODUCT_ADDED_TO_BASKET, withCategories(payload)),
  ),
]
