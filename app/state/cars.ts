import { createAction, createReducer } from '@reduxjs/toolkit'
import type { Car, CarDetails } from '../types/cars'
import type { CurbsideTeamMember } from '../types/orders'
import { createExtendedAction } from './createExtendedAction'

/** Not a read: asks the server for them. */
export const getAllCars = createAction('GET_ALL_CARS')
export const setAllCars = createAction<Car[]>('SET_ALL_CARS')
/** The list couldn't be read: the last one stays. */
export const setCarsFailed = createAction('SAVED_CARS_FAILED')
/** Without a car none is chosen. */
export const setSelectedCar = createAction<Car | undefined>('SET_SELECTED_CAR')
export const addCarError = createAction<string>('ADD_CAR_ERROR')
export const handleAddNewCar = createAction<{ car: CarDetails }>('HANDLE_ADD_NEW_CAR')
/** `rebase` gives what is sent in the end: `car`, with what another phone has changed since. */
export const handleEditCar = createExtendedAction(
  'HANDLE_EDIT_CAR',
  (payload: { car: CarDetails; id: number }, rebase?: (latest: Car) => CarDetails) => ({ payload, rebase }),
)
export const handleDeleteCar = createAction<number>('HANDLE_DELETE_CAR')
/** A car is being saved or deleted, or no longer. */
export const setIsSavingCar = createAction<boolean>('SET_IS_SAVING_CAR')

/** Not a read: asks the server who brings the order with this id to the car. */
export const getCurbsideTeamMemberInfo = createAction<number>('GET_CURBSIDE_TEAM_MEMBER_INFO')
export const setCurbsideTeamMemberInfo = createAction<CurbsideTeamMember>('SET_CURBSIDE_TEAM_MEMBER_INFO')

type SavedCars = {
  /** Read anew by each screen that shows them. */
  savedCars: Car[]
  /** How the newest question for the list stands, until it is answered. "retried": asked again after a failure. */
  reading?: 'asked' | 'failed' | 'retried'
  /** The car of the order in hand. Another phone may delete it: `findCarsLeft` looks before anybody pays. */
  selectedCar?: Car
  /** Why the last car could not be saved. */
  error: string
  isSaving?: boolean
}

/** An answer about the list, a choice and an error each end what the other two had left. */
export const savedCarsState = createReducer<SavedCars>({ savedCars: [], error: '' }, builder => {
  builder
    .addCase(getAllCars, state => {
      state.reading = state.reading === 'failed' || state.reading === 'retried' ? 'retried' : 'asked'
    })
    .addCase(setCarsFailed, ({ savedCars, isSaving }) => ({ savedCars, reading: 'failed', error: '', isSaving }))
    .addCase(setAllCars, ({ isSaving }, { payload }) => ({ savedCars: payload ?? [], error: '', isSaving }))
    .addCase(setSelectedCar, (state, { payload }) => ({ ...state, selectedCar: payload, error: '' }))
    .addCase(addCarError, (state, { payload }) => ({ ...state, selectedCar: undefined, error: payload ?? '' }))
    .addCase(setIsSavingCar, (state, { payload }) => {
      state.isSaving = payload
    })
})
