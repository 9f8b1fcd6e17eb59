import { createAction } from '@reduxjs/toolkit'
import type { GroupDeliveryOptions } from '../types/groupOrders'

// Shared carts live in the query cache: only workflows listen to these, but for the guide.
export const fetchGroupBasket = createAction('FETCH_GROUP_BASKET')
export const syncServerSideGroupOrder = createAction('SYNC_SERVER_SIDE_GROUP_ORDER')
export const setGroupOrderDeliveryOptions = createAction<GroupDeliveryOptions>('SET_GROUP_ORDER_DELIVERY_OPTIONS')
/** The same at start-up, once the catalogue is there. */
export const initGroupOrderDeliveryOptions = createAction<GroupDeliveryOptions>('INIT_SET_GROUP_ORDER_DELIVERY_OPTIONS')
export const setGroupOrderGuideModal = createAction<boolean>('SET_GROUP_ORDER_GUIDE')
