import type { DriverStatus, PlacedOrder } from '../../../types/orders'
import { isOnMap } from '../../../utils/driver'
import { isDriverOnTheWay } from '../../../utils/orders'

/** An order, and where its driver was last seen. */
export type FollowedOrder = PlacedOrder & { driverStatus?: DriverStatus }

/** The driver whom the map shows. */
export const getDriverOnTheWay = (order: FollowedOrder) =>
  isDriverOnTheWay(order) && isOnMap(order.driverStatus) ? order.driverStatus : undefined
