import { createAction, createReducer } from '@reduxjs/toolkit'
import type { AreaAlert } from '../types/areaAlerts'
import type { Coordinates } from '../types/location'

/** Not a read: asks the server for them. Without a point: for the place where the phone is. */
export const getAreaAlerts = createAction<Coordinates | undefined>('GET_AREA_ALERTS')
export const setAreaAlerts = createAction<AreaAlert[]>('SET_AREA_ALERTS')

export const areaAlertsState = createReducer<{ alerts: AreaAlert[] }>({ alerts: [] }, builder => {
  builder.addCase(setAreaAlerts, (state, { payload }) => {
    state.alerts = payload ?? []
  })
})
