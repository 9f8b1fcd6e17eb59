// What holds when the server's settings don't say.

/** Seconds between two looks at the driver's position. */
export const DEFAULT_MAP_VIEW_UPDATE_FREQUENCY = 10

/** How near to the branch an in-store or curbside order can be started. */
export const CUSTOMER_DISTANCE_FROM_BRANCH_METERS = 150
