import { createAction } from '@reduxjs/toolkit'
import { createExtendedAction } from './createExtendedAction'

// Event names as the analytics service has always known them: a changed letter begins a new statistic.

export const FIREBASE_VIEW_NUTRITION = 'qz_view_nutrition'
export const FIREBASE_EXPAND_DRIVER_TRACKING_MAP = 'qz_expand_driver_tracking_map'
export const FIREBASE_CLOSE_DRIVER_TRACKING_MAP = 'qz_close_driver_tracking_map'
export const FIREBASE_CONTACT_DRIVER = 'qz_contact_driver'
export const FIREBASE_VIEW_GROUP_ORDER_RECEIPT = 'qz_view_group_order_receipt'
export const FIREBASE_PAYMENT_FAILED = 'qz_payment_failed'
export const FIREBASE_PAYMENT_ADD_CARD = 'qz_payment_add_card'
export const FIREBASE_ORDER_OPTIONS_DIALOG_SELECTION = 'qz_order_options_dialog_selection'
export const FIREBASE_CUSTOMIZED_ORDER = 'qz_customized_order'
export const FIREBASE_VIEW_ALLERGENS_MODAL = 'qz_view_allergens_modal'
export const FIREBASE_UPSELLING_IMAGE_CLICKED = 'qz_upselling_image_clicked'
export const FIREBASE_UPSELLING_BUTTON_CLICKED = 'qz_upselling_button_clicked'
export const FIREBASE_ORDER_RATING_THUMBS_CLICKED = 'qz_order_rating_thumbs_clicked'
export const FIREBASE_ORDER_FEEDBACK_SUBMITTED = 'qz_order_feedback_submitted'
export const FIREBASE_MOST_RECENT_RESTAURANT_CLICKED = 'qz_most_recent_restaurant_clicked'
export const FIREBASE_SAVED_LOCATION_CREATE_INVALID = 'qz_saved_location_create_invalid'
export const FIREBASE_SAVED_LOCATION_PRE_EXISTING_CHOSEN = 'qz_saved_location_pre_existing_chosen'
export const FIREBASE_NEW_SAVED_LOCATION_BUTTON_CLICKED = 'qz_new_saved_location_button_clicked'
export const FIREBASE_EDIT_SAVED_LOCATION_ICON_CLICKED = 'qz_edit_saved_location_icon_clicked'
export const FIREBASE_DELETE_SAVED_LOCATION_CONFIRMED = 'qz_delete_saved_location_confirmed'
export const FIREBASE_DELIVERY_LOCATION_FAR = 'qz_delivery_location_far'
export const FIREBASE_DELIVERY_LOCATION_NEAR = 'qz_delivery_location_near'
export const FIREBASE_DELIVERY_LOCATION_WITHOUT_GPS = 'qz_delivery_location_without_gps'
export const FIREBASE_EPT_OPTIMIZATION = 'qz_ept_optimization'
export const FIREBASE_OPEN_CAMERA_OPTION_CLICKED = 'qz_open_camera_option_clicked'
export const FIREBASE_SCAN_INVALID_CODE = 'qz_scan_invalid_code'
export const FIREBASE_IN_STORE_ORDER_LOCATION_FAR = 'qz_in_store_order_location_far'
export const FIREBASE_IN_STORE_ORDER_BRANCH_UNAVAILABLE = 'qz_in_store_order_branch_unavailable'
export const FIREBASE_CURBSIDE_ORDER_FLOW = 'qz_curbside_order_flow'
export const FIREBASE_CURBSIDE_LOCATION_FAR = 'qz_curbside_location_far'
export const FIREBASE_CURBSIDE_BRANCH_UNAVAILABLE = 'qz_curbside_branch_unavailable'
export const FIREBASE_BASKET_PREVIEW_DISPLAYED = 'qz_basket_preview_displayed'
export const FIREBASE_BASKET_PREVIEW_NOT_DISPLAYED = 'qz_basket_preview_not_displayed'
export const FIREBASE_DYNAMIC_HERO_ITEM_CLICKED = 'qz_dynamic_hero_item_clicked'
export const FIREBASE_DYNAMIC_HERO_PRODUCT_ADDED_TO_BASKET = 'qz_dynamic_hero_product_added_to_basket'
export const FIREBASE_PRODUCT_HEART_ICON_PRESSED = 'qz_product_heart_icon_pressed'
export const FIREBASE_CAROUSEL_COMBO_PRESSED = 'qz_carousel_combo_pressed'
export const FIREBASE_ADD_NEW_FAVORITE_LIST_PRESSED = 'qz_add_new_favorite_list_pressed'
export const FIREBASE_CUSTOMER_CONTACT = 'qz_customer_care_contact'
export const FIREBASE_SAVED_LOCATION_CREATE_VALID = 'qz_saved_location_created'
export const FIREBASE_IN_STORE_ORDER_FLOW = 'qz_store_order_flow'
export const FIREBASE_FAVORITE_LIST_PRODUCTS_ADDED_TO_BASKET_FROM_DETAILS = 'qz_fav_added_to_basket_details'
export const FIREBASE_FAVORITE_LIST_PRODUCTS_ADDED_TO_BASKET_FROM_VIEW_ALL = 'qz_fav_added_to_basket_view_all'
export const FIREBASE_VIEW_ALL_COMBO_PRESSED = 'qz_view_all_combo_pressed'

/** The beginnings of names that end with a screen. */
export const FIREBASE_ORDER_AGAIN = 'qz_order_again'
export const FIREBASE_FAVORITE_ORDER = 'qz_favorite_order'

// Logged where they happen, without an action.
export const FIREBASE_GO_ITEM_ADD_SUCCESS = 'qz_GO_ITEM_ADD_SUCCESS'
export const FIREBASE_GO_ITEM_ADD_FAIL = 'qz_GO_ITEM_ADD_FAIL'
export const FIREBASE_GO_ITEM_DELETE_SUCCESS = 'qz_GO_ITEM_DELETE_SUCCESS'
export const FIREBASE_GO_ITEM_DELETE_FAIL = 'qz_GO_ITEM_DELETE_FAIL'
export const FIREBASE_GO_ITEM_UPDATE_SUCCESS = 'qz_GO_ITEM_UPDATE_SUCCESS'
export const FIREBASE_GO_ITEM_UPDATE_FAIL = 'qz_GO_ITEM_UPDATE_FAIL'
export const FIREBASE_GO_CART_DELETE = 'qz_GO_CART_DELETE'
export const FIREBASE_GO_GUEST_COMPLETE_CART = 'qz_GO_GUEST_COMPLETE_CART'
export const FIREBASE_GO_GUEST_EXIT_CART = 'qz_GO_GUEST_EXIT_CART'
export const FIREBASE_APP_RATING_POPUP_SUCCESS = 'qz_APP_RATING_POPUP_SUCCESS'
export const FIREBASE_APP_RATING_POPUP_FAIL = 'qz_APP_RATING_POPUP_FAIL'
export const FIREBASE_GO_CART_CREATE_SUCCESS = 'qz_GO_CREATE_SUCCESS'
export const FIREBASE_GO_CART_CREATE_FAIL = 'qz_GO_CREATE_FAIL'
export const FIREBASE_GO_JOIN_SUCCESS = 'qz_GO_JOIN_SUCCESS'
export const FIREBASE_GO_JOIN_FAIL = 'qz_GO_JOIN_FAIL'

/** The `method` of the login and sign-up events. */
export const FIREBASE_LOGIN_METHOD = 'customer_app'

export const FirebaseArrivalFlowEvents = {
  ARRIVED_BUTTON_CLICKED: 'qz_arrived_button_clicked',
  ARRIVED_BUTTON_LOCATION_PERMISSIONS: 'qz_arrived_button_location_permissions',
  ARRIVED_BUTTON_SUCCESS: 'qz_arrived_button_success',
  ARRIVED_BUTTON_ERROR: 'qz_arrived_button_error',
  SHARE_ORDER_DETAILS: 'qz_share_order_details',
} as const

type ArrivalFlowEvent = (typeof FirebaseArrivalFlowEvents)[keyof typeof FirebaseArrivalFlowEvents]

/** What its type alone tells: the action has no payload. */
const createEvent = <Type extends string>(type: Type) => createExtendedAction(type, () => ({}))

export const screenChanged = createAction<{ screen: string; params?: object }>('SCREEN_CHANGED')

// Products and the home screen.
export const viewNutrition = createAction<{ productId: number; calories: number }>('VIEW_NUTRITION')
export const viewAllergensModal = createEvent('VIEW_ALLERGENS_MODAL')
export const trackNutritionalInfoClicked = createEvent('qz_nutritional_clicked')
export const trackAllergensClicked = createEvent('qz_allergens_clicked')
export const trackDietaryClicked = createEvent('qz_dietary_clicked')
export const trackProductUpsellingButtonClicked = createEvent('qz_product_upselling_button_clicked')
/** With the id of the suggested product. */
export const upsellingImageClicked = createAction<number>('UPSELLING_IMAGE_CLICKED')
export const upsellingButtonClicked = createAction<number>('UPSELLING_BUTTON_CLICKED')
export const dynamicHeroItemClicked = createAction<{ heroId: number; productId: number; categoriesId?: number[] }>(
  'DYNAMIC_HERO_ITEM_CLICKED',
)
export const dynamicHeroAddedToBasket = createAction<{ productId: number; categoriesId: number[] }>(
  'DYNAMIC_HERO_ADDED_TO_BASKET',
)
export const carouselComboPressed = createEvent('CAROUSEL_COMBO_PRESSED')
export const viewAllComboPressed = createEvent('VIEW_ALL_COMBO_PRESSED')

// Favourite lists.
export const productHeartIconPressed = createEvent('PRODUCT_HEART_ICON_PRESSED')
export const addNewFavoriteListPressed = createEvent('ADD_NEW_FAVORITE_LIST_PRESSED')
export const favoriteListAddedToBasketFromDetails = createEvent('FAVORITE_LIST_ADDED_TO_BASKET_FROM_DETAILS')
export const favoriteListAddedToBasketFromViewAll = createEvent('FAVORITE_LIST_ADDED_TO_BASKET_FROM_VIEW_ALL')

// Places, branches and the order channel.
export const selectedDeliveryLocationFar = createEvent('SELECTED_DELIVERY_LOCATION_FAR')
export const selectedDeliveryLocationNear = createEvent('SELECTED_DELIVERY_LOCATION_NEAR')
export const selectedDeliveryLocationWithoutGps = createEvent('SELECTED_DELIVERY_LOCATION_WITHOUT_GPS')
export const newSavedLocationButtonClicked = createEvent('NEW_SAVED_LOCATION_BUTTON_CLICKED')
export const editSavedLocationIconClicked = createEvent('EDIT_SAVED_LOCATION_ICON_CLICKED')
export const deleteSavedLocatioConfirmed = createEvent('DELETE_SAVED_LOCATION_CONFIRMED')
export const savedLocationCreateValid = createEvent('SAVED_LOCATION_CREATE_VALID')
export const savedLocationCreateInvalid = createEvent('SAVED_LOCATION_CREATE_INVALID')
export const savedLocationPreExistingChosen = createEvent('SAVED_LOCATION_PRE_EXISTING_CHOSEN')
export const mostRecentRestaurantClicked = createEvent('MOST_RECENT_RESTAURANT_CLICKED')
export const basketPreviewDisplayed = createEvent('BASKET_PREVIEW_DISPLAYED')
export const basketPreviewNotDisplayed = createEvent('BASKET_PREVIEW_NOT_DISPLAYED')

// Ordering at the branch, by its code.
export const openCameraOptionClicked = createEvent('OPEN_CAMERA_OPTION_CLICKED')
export const scanInvalidQrCode = createEvent('SCAN_INVALID_CODE')
export const inStoreOrderFlow = createEvent('IN_STORE_ORDER_FLOW')
export const inStoreOrderLocationFar = createAction<{ screen: 'Home' | 'Payment' }>('IN_STORE_ORDER_LOCATION_FAR')
export const inStoreOrderBranchUnavailable = createEvent('IN_STORE_ORDER_BRANCH_UNAVAILABLE')
export const curbsideOrderFlow = createEvent('CURBSIDE_ORDER_FLOW')
export const curbsideOrderLocationFar = createAction<{ screen: 'Home' }>('CURBSIDE_LOCATION_FAR')
export const curbsideOrderBranchUnavailable = createEvent('CURBSIDE_BRANCH_UNAVAILABLE')

// Payment. `name` says which step failed.
export const analyticsPaymentFailed = createAction<{ name: string }>('PAYMENT_FAILED')
export const analyticsPaymentAddCard = createEvent('PAYMENT_ADD_CARD')

// Placed orders; a bare number is the order's id.
export const expandDriverTrackingMap = createAction<number>('EXPAND_DRIVER_TRACKING_MAP')
export const closeDriverTrackingMap = createAction<number>('CLOSE_DRIVER_TRACKING_MAP')
export const contactDriver = createAction<{ orderId: number; method: 'whatsapp' | 'phone' }>('CONTACT_DRIVER')
export const analyticsFirebaseArrivalFlowEvent = createAction<{
  orderId: number
  event: ArrivalFlowEvent
  errorMessage?: string
}>('FIREBASE_ARRIVAL_FLOW_EVENT')
export const trackEptOptimization = createAction<{ orderId: number; isEptAccurate: boolean; timeDifference: number }>(
  'EPT_OPTIMIZATION',
)
export const orqRequestSuccess = createEvent('qz_orq_request_success')
export const orqRequestFailedOrTimeout = createEvent('qz_orq_request_failed_or_timeout')
export const viewGroupOrderInvoice = createAction<number>(FIREBASE_VIEW_GROUP_ORDER_RECEIPT)
export const trackEditOrderPressed = createAction<number>('qz_edit_order_pressed')
export const trackCancelOrderPressed = createAction<number>('qz_cancel_order_pressed')
export const orderRatingThumbsClicked = createAction<number>('ORDER_RATING_THUMBS_CLICKED')
export const orderFeedbackSubmitted = createEvent('ORDER_FEEDBACK_SUBMITTED')

// The customer and the chain.
export const customerCareContact = createEvent('CUSTOMER_CARE_CONTACT')
export const trackRemindMeLaterPressed = createEvent('qz_remind_me_later_pressed')
