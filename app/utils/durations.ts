// In milliseconds.
export const SECOND = 1000
export const MINUTE = 60 * SECOND
export const HOUR = 60 * MINUTE
export const DAY = 24 * HOUR

/** For how many seconds an order can be cancelled where the server's settings don't say. */
export const TWO_MINUTES_IN_SECONDS = 120
