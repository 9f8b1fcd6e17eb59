// What differs between builds. Every key can be given as an environment variable; without it a build talks to the
// practice server. A production build takes no such value: it stops and names what is missing. With a server, a build
// must be told what it is for (`ENV_NAME`): one for practice opens its doors to everybody who tries it.

/** @param {string} host */
const practice = host => ({
  API_HOST: host,
  API_TOKEN: 'practice',
  CHECKOUT_BASE_API_URL: `${host}/card-service`,
  FRAMES_PUBLIC_KEY: 'pk_practice',
  MASTERCARD_GATEWAY_URL: `${host}/bank`,
  MASTERCARD_MERCHANT_ID: 'PRACTICE',
  APPLE_PAY_MERCHANT_ID: 'merchant.practice',
  CHECKOUT_APPLE_PAY_MERCHANT_ID: 'merchant.practice.card',
  ANDROID_THREE_DS_2: 'true',
  IOS_THREE_DS_2: 'true',
  CHAIN_WEB_ADDRESS: `${host}/web`,
  CARTS_WEB_ADDRESS: `${host}/web/carts/`,
  MAPS_WEB_ADDRESS: 'https://maps.example',
  WHATSAPP_CHAT_ADDRESS: 'https://chat.example/',
  FAVORITE_LIST_DEFAULT_IMAGE: `${host}/pictures/icon/wrapped-gift.svg`,
  IOS_APP_ID: '0000000000',
  ANDROID_APP_ID: 'com.tarven.app',
  CUSTOMER_CARE_SA: '920 000 000',
  CUSTOMER_CARE_BH: '800 00 000',
  CUSTOMER_CARE_AE: '800 000 000',
  GUEST_EMAIL_DOMAIN: 'guest.example',
  MERCHANT_LABEL_EN: 'Tarven',
  MERCHANT_LABEL_AR: 'تارفن',
})

/** May stay empty in every build: the feature behind it is then off. */
const optional = { HUAWEI_API_KEY: '', CRASH_REPORTS_DSN: '' }

/** Of the addresses some are followed by a path with a slash of its own, others by a bare word: as the practice ones say. */
const fitEnd = (value, practiced) =>
  practiced.startsWith('http') ? value.replace(/\/*$/, practiced.endsWith('/') ? '/' : '') : value

const purposes = /** @type {const} */ (['development', 'staging', 'production'])

/** @typedef {ReturnType<typeof readSettings>} Settings */

/** @param {Record<string, string | undefined>} env */
function readSettings(env) {
  const name = purposes.find(purpose => purpose === (env.ENV_NAME || 'development'))
  if (!name) throw new Error(`ENV_NAME is "${env.ENV_NAME}"; it must be development, staging or production.`)
  if (env.API_HOST && !env.ENV_NAME) throw new Error('API_HOST is given without ENV_NAME.')
  const defaults = practice(fitEnd(env.API_HOST || 'http://localhost:4010', 'http'))
  const keys = Object.keys(defaults)
  const missing = keys.filter(key => !env[key])
  if (name === 'production' && missing.length > 0) {
    throw new Error(`A production build needs these settings as environment variables: ${missing.join(', ')}`)
  }
  const open = keys.filter(key => defaults[key].startsWith('http') && !env[key]?.startsWith('https://'))
  if (name === 'production' && open.length > 0) {
    throw new Error(`A production build takes only https addresses: ${open.join(', ')}`)
  }
  const settings = { ...defaults, ...optional }
  for (const [key, value] of Object.entries(settings)) if (env[key]) settings[key] = fitEnd(env[key], value)
  return { ENV_NAME: name, ...settings }
}

module.exports = { readSettings }
