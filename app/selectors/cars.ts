import type { RootState } from '../state/rootReducer'

export const getAllSavedCars = (state: RootState) => state.savedCarsState.savedCars
/** Whether the list is being read, or couldn't be. */
export const getCarsReading = (state: RootState) => state.savedCarsState.reading
/** The car of the next curbside order. */
export const getSelectedCar = (state: RootState) => state.savedCarsState.selectedCar
export const getSelectedCarId = (state: RootState) => getSelectedCar(state)?.id
export const getAddCarErrorText = (state: RootState) => state.savedCarsState.error || undefined
export const getIsSavingCar = (state: RootState) => !!state.savedCarsState.isSaving

/** The person who brings the order to the car. */
export const getCurbsideTeamMemberInfo = (state: RootState) => state.orders.curbsideTeamMemberInfo
