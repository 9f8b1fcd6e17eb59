import { combineReducers, type Reducer, type UnknownAction } from '@reduxjs/toolkit'
import { createTransform, persistReducer, type PersistConfig, type Storage } from 'redux-persist'
import { slices, type RootState } from './rootReducer'

type Check = (saved: unknown) => boolean

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

const isListOf =
  (...numbers: string[]): Check =>
  saved =>
    Array.isArray(saved) &&
    saved.every(entry => isRecord(entry) && numbers.every(field => typeof entry[field] === 'number'))

/** What a saved slice must at least look like. A record of another hand or an older app would crash the first screen. */
const checks: Partial<Record<string, Check>> = {
  lineItems: isListOf('id', 'productId', 'quantity'),
  productState: saved => isRecord(saved) && isListOf('id', 'price')(saved['products']),
  config: saved => isRecord(saved) && isRecord(saved['featureFlags']),
  authenticatedUserData: saved => saved === null || (isRecord(saved) && typeof saved['rememberToken'] === 'string'),
}

const looksLike = (saved: unknown, initial: unknown) =>
  initial === null || initial === undefined || (isRecord(saved) ? isRecord(initial) : typeof saved === typeof initial)

/** Each saved field replaces the initial one whole, unless it can't be what was saved here. */
function restore<State extends object>(saved: unknown, _original: State, reduced: State): State {
  if (!isRecord(saved)) return reduced
  const restored = Object.entries(saved).filter(([name, value]) => {
    if (name === '_persist' || !(name in reduced)) return false
    return checks[name] ? checks[name](value) : looksLike(value, reduced[name as keyof State])
  })
  return { ...reduced, ...Object.fromEntries(restored) }
}

const settings = { stateReconciler: restore, timeout: 0 } satisfies Partial<PersistConfig<object>>

/** A request that ran when the app was closed will never end: its mark must not come back. */
const endRequests = createTransform(null, () => false, { whitelist: ['authenticating', 'updatingUser'] })
const endListing = createTransform<RootState['productState'], RootState['productState']>(
  null,
  saved => ({ ...saved, productsLoading: false }),
  { whitelist: ['productState'] },
)

/** Of the configuration only the switches are kept: everything else is asked for again at each start. */
const keepFlags = createTransform<RootState['configState']['config'], object>(
  config => ({ featureFlags: config.featureFlags ?? {} }),
  null,
  { whitelist: ['config'] },
)

/**
 * The reducer of the whole app, three parts of which come back after a restart. The customer's record holds the session
 * token and goes to `secrets`.
 */
export function createPersistedReducer(storage: Storage, secrets: Storage) {
  const authentication = persistReducer(
    {
      ...settings,
      key: 'authentication',
      keyPrefix: '',
      storage: secrets,
      blacklist: ['loginUserError', 'forgotPasswordError', 'registerUserToken'],
      transforms: [endRequests],
    },
    slices.authentication,
  )
  const configState = persistReducer(
    { ...settings, key: 'configState', storage, whitelist: ['config'], transforms: [keepFlags] },
    slices.configState,
  )
  const root = combineReducers({ ...slices, authentication, configState }) as unknown as Reducer<
    RootState,
    UnknownAction
  >
  return persistReducer(
    {
      ...settings,
      key: 'store',
      storage,
      whitelist: [
        'lineItems',
        'itemOptions',
        'comboSections',
        'productState',
        'pickupOrderCheckedIn',
        'eptOptimizationTracked',
      ],
      transforms: [endListing],
    },
    root,
  )
}
