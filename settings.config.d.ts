/**
 * Gives TypeScript the shape of what settings.config.js returns: each value is a string, flags
 * such as 'true' too, and ENV_NAME is one of three names.
 */
export type Settings = Record<
  | 'API_HOST'
  | 'API_TOKEN'
  | 'CHECKOUT_BASE_API_URL'
  | 'FRAMES_PUBLIC_KEY'
  | 'MASTERCARD_GATEWAY_URL'
  | 'MASTERCARD_MERCHANT_ID'
  | 'APPLE_PAY_MERCHANT_ID'
  | 'CHECKOUT_APPLE_PAY_MERCHANT_ID'
  | 'HUAWEI_API_KEY'
  | 'ANDROID_THREE_DS_2'
  | 'IOS_THREE_DS_2'
  | 'CHAIN_WEB_ADDRESS'
  | 'CARTS_WEB_ADDRESS'
  | 'MAPS_WEB_ADDRESS'
  | 'WHATSAPP_CHAT_ADDRESS'
  | 'FAVORITE_LIST_DEFAULT_IMAGE'
  | 'IOS_APP_ID'
  | 'ANDROID_APP_ID'
  | 'CUSTOMER_CARE_SA'
  | 'CUSTOMER_CARE_BH'
  | 'CUSTOMER_CARE_AE'
  | 'GUEST_EMAIL_DOMAIN'
  | 'MERCHANT_LABEL_EN'
  | 'MERCHANT_LABEL_AR'
  | 'CRASH_REPORTS_DSN',
  string
> & { ENV_NAME: 'development' | 'staging' | 'production' }

/**
 * Throws on an unknown ENV_NAME, or on API_HOST without one; `{}` gives development with the
 * practice values.
 */
export function readSettings(env: Record<string, string | undefined>): Settings
