import type { DriverStatus, PlacedOrder } from '../../../types/orders'
import { isOnMap } from '../../../utils/driver'
import { getOrderStatuses } from '../../../utils/orders'

/** An order, and where its driver was last seen. */
export type FollowedOrder = PlacedOrder & { driverStatus?: DriverStatus }

/** Whom the map shows. */
export const getDriverOnTheWay = (order: FollowedOrder) =>
  getOrderStatuses(order).deliveryStatus === 'out_for_delivery' && isOnMap(order.driverStatus)
    ? order.driverStatus
    : undefined
