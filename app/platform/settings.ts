import type { Settings } from '../../settings.config'
import { readAddress } from './address'

/** Anywhere else a link could lead a customer's words and tokens to a stranger. */
const isOwnMachine = (address: string) => /^https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(address)

/** In the browser a link may name another server and another world of it: never in production, or it could lead customers' tokens astray. */
export function applyAddress(settings: Settings, address: Record<string, string>): Settings {
  if (settings.ENV_NAME === 'production') return settings
  const wanted = address['host']?.replace(/\/$/, '')
  const host = wanted && isOwnMachine(wanted) ? wanted : settings.API_HOST
  // The other addresses of a practice build stand below that of its server.
  const moved = JSON.parse(JSON.stringify(settings).replaceAll(settings.API_HOST, host)) as Settings
  const token = address['token']
  // The card-token service knows a world by its public key alone.
  return token ? { ...moved, API_TOKEN: token, FRAMES_PUBLIC_KEY: `pk_${token}` } : moved
}

const built = JSON.parse(process.env.EXPO_PUBLIC_SETTINGS ?? '{}') as Settings

export const settings = applyAddress(built, readAddress(['token', 'host']))
