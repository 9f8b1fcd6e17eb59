import type { DriverStatus } from '../types/orders'

/** A driver who has only been named can be called already, but stands nowhere yet. */
export const isOnMap = (driver: DriverStatus | undefined) => !!driver?.latitude && !!driver.longitude

/**
 * A driver in a tunnel stands where they were last seen, not in the sea where both coordinates are 0. Who has taken over
 * from another stands nowhere yet.
 */
export const keepLastPlace = (now: DriverStatus, before: DriverStatus | undefined): DriverStatus =>
  isOnMap(now) || before?.fullName !== now.fullName
    ? now
    : { ...now, latitude: before.latitude, longitude: before.longitude }
