import type { Position } from '../types/location'
import { expose } from './expose'
import { PositionError, type PositionDoor } from './position.types'
import { settings } from './settings'

export { PositionError } from './position.types'

let testPosition: Position | 'denied' | undefined
const watchers = new Set<() => void>()

/** Puts the browser somewhere, or has it refuse; undefined brings its own position back. */
export function setTestPosition(next: typeof testPosition) {
  testPosition = next
  watchers.forEach(look => look())
}
expose('setPosition', setTestPosition)

const reasons = { 1: 'denied', 2: 'unavailable', 3: 'timeout' } as const

const toError = ({ code, message }: GeolocationPositionError) =>
  new PositionError(reasons[code as keyof typeof reasons] ?? 'unavailable', message)

const practiceTown = { latitude: 24.7095634, longitude: 46.6732543 }

/**
 * Far from the restaurants there would be nothing to order: a visitor who tries the app there stands in the middle of
 * them.
 */
export function placeVisitor(found: Position): Position {
  const isInArabia = found.latitude > 12 && found.latitude < 33 && found.longitude > 34 && found.longitude < 60
  return isInArabia || settings.ENV_NAME === 'production' ? found : { ...found, ...practiceTown }
}

const toPosition = ({ coords: { latitude, longitude, accuracy } }: GeolocationPosition) =>
  placeVisitor({ latitude, longitude, accuracy })

const getCurrent: PositionDoor['getCurrent'] = ({ highAccuracy, timeout, maximumAge = 0 }) =>
  new Promise((resolve, reject) => {
    if (testPosition === 'denied') return reject(new PositionError('denied'))
    if (testPosition) return resolve(testPosition)
    // Pages of an insecure address have no positions at all.
    if (!navigator.geolocation) return reject(new PositionError('unavailable'))
    navigator.geolocation.getCurrentPosition(
      found => resolve(toPosition(found)),
      error => reject(toError(error)),
      { enableHighAccuracy: highAccuracy, timeout, maximumAge },
    )
  })

const METRES_PER_DEGREE = 111_000

/** Browsers report each small move; phones keep quiet within the distance. */
const hasMoved = (from: Position | undefined, to: Position, distance: number) =>
  !from ||
  Math.hypot(from.latitude - to.latitude, from.longitude - to.longitude) * METRES_PER_DEGREE >= Math.max(distance, 1)

export const position: PositionDoor = {
  async hasPermission() {
    if (testPosition) return testPosition !== 'denied'
    // Older browsers don't tell.
    const known = await navigator.permissions?.query({ name: 'geolocation' }).catch(() => undefined)
    return known?.state !== 'denied'
  },

  /** A browser asks only when it is asked for a position. */
  requestPermission: () =>
    getCurrent({ highAccuracy: false, timeout: 5000, maximumAge: Infinity }).then(
      () => true,
      (error: PositionError) => error.reason !== 'denied',
    ),

  getCurrent,

  watch({ highAccuracy, distance }, onPosition, onError) {
    let last: Position | undefined
    const hear = (next: Position) => {
      if (!hasMoved(last, next, distance)) return
      last = next
      onPosition(next)
    }
    const look = () => {
      if (testPosition === 'denied') onError(new PositionError('denied'))
      else if (testPosition) hear(testPosition)
    }
    watchers.add(look)
    look()
    const id = navigator.geolocation?.watchPosition(
      found => testPosition ?? hear(toPosition(found)),
      error => {
        // Without a connection for a moment the browser goes on by itself.
        if (!testPosition && error.code === 1) onError(toError(error))
      },
      { enableHighAccuracy: highAccuracy },
    )
    return () => {
      watchers.delete(look)
      navigator.geolocation?.clearWatch(id)
    }
  },

  switchOn: async () => false,
}
