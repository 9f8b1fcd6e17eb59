import type { DriverStatus } from '../types/orders'

/** A driver who has only been named can be called already, but stands nowhere yet. */
export const isOnMap = (driver: DriverStatus | undefined) => !!driver?.latitude && !!driver.longitude

/** A driver in a tunnel stands where they were last seen, not in the sea where both coordinates are 0. */
export const keepLastPlace = (now: DriverStatus, before: DriverStatus | undefined): DriverStatus =>
  isOnMap(now) || !before ? now : { ...now, latitude: before.latitude, longitude: before.longitude }
