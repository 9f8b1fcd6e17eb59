import type { RootState } from '../state/rootReducer'
import { createSelector } from './createSelector'

export const getAllAreaAlerts = (state: RootState) => state.areaAlertsState.alerts

/** All but those about deliveries. */
export const getPickupAreaAlerts = createSelector([getAllAreaAlerts], alerts =>
  alerts.filter(({ alertType }) => !['delivery_limitation', 'delivery_notice'].includes(alertType)),
)
