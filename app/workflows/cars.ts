import type { Action } from '@reduxjs/toolkit'
import { call, put, race, select, take } from 'typed-redux-saga'
import { apiEndpoints, type ApiEndpoint } from '../api/endpoints'
import { makeCustomerCall } from '../api/makeApiCall'
import { translate } from '../i18n/translate'
import { followScreen, navigate, replace, setParams } from '../platform/navigation'
import { getAddCarErrorText, getAllSavedCars, getSelectedCar } from '../selectors/cars'
import { isUserAuthenticated } from '../selectors/session'
import {
  addCarError,
  getAllCars,
  getCurbsideTeamMemberInfo,
  handleAddNewCar,
  handleDeleteCar,
  handleEditCar,
  setAllCars,
  setCarsFailed,
  setCurbsideTeamMemberInfo,
  setIsSavingCar,
  setSelectedCar,
} from '../state/cars'
import type { Car } from '../types/cars'
import { SelectCarOptions } from '../utils/cars'
import { getReadableText, isFailure } from '../utils/failures'
import { untilSessionEnds, watchLatest, watchLeading, watchLoad } from './watch'

/** Also ends the choice of a car: it may be gone. */
function* getAllUserCars() {
  if (!(yield* select(isUserAuthenticated))) return
  const answer = yield* makeCustomerCall(apiEndpoints.getAllCars())
  yield* put(Array.isArray(answer) ? setAllCars(answer) : setCarsFailed())
}

/**
 * The saved cars, where another phone has deleted the one with this id. One for a single order stands in no list: no other
 * phone knows it.
 */
export function* findCarsLeft(id: number | undefined) {
  const chosen = yield* select(getSelectedCar)
  if (id === undefined || !chosen?.saved) return undefined
  const answer = yield* makeCustomerCall(apiEndpoints.getAllCars())
  return Array.isArray(answer) && !answer.some(car => car.id === id) ? answer : undefined
}

const isCarChosen = (action: Action) => setSelectedCar.match(action) && action.payload !== undefined

/**
 * The customer was quicker than the list: it must not take the chosen car away again, nor bring a deleted one back. After a
 * change it is read anew.
 */
function* handleGetAllCars() {
  yield* race([call(getAllUserCars), take(isCarChosen), take(setAllCars)])
}

/** A later try. A car that was chosen since stays chosen. */
function* handleLostCars() {
  if (!(yield* select(getSelectedCar))) yield* handleGetAllCars()
}

/** Gives the saved car; without one the form shows why. */
function* saveCar(endpoint: ApiEndpoint<Car>, body: object) {
  const answer = yield* makeCustomerCall(endpoint, body)
  // The press has dropped the last choice. A car that is chosen by now was chosen since: it stays the order's.
  if (yield* select(getSelectedCar)) return undefined
  if (answer && !isFailure(answer)) return answer
  yield* put(
    addCarError(getReadableText(answer?.error ?? answer?.errors?.[0]) || translate('generalErrors.somethingWentWrong')),
  )
  return undefined
}

/** Of a try that failed only the answer may have been lost. */
function* findLostCar(plateNumber: string) {
  const known = yield* select(getAllSavedCars)
  const answer = yield* makeCustomerCall(apiEndpoints.getAllCars())
  const isNew = (car: Car) => car.plateNumber === plateNumber && !known.some(({ id }) => id === car.id)
  return Array.isArray(answer) ? answer.find(isNew) : undefined
}

function* handleAddNewCarAsync({ payload }: ReturnType<typeof handleAddNewCar>) {
  const hasFailed = !!(yield* select(getAddCarErrorText))
  yield* put(addCarError(''))
  if (!(yield* select(isUserAuthenticated))) return
  const isShown = followScreen()
  const lost = hasFailed && payload.car.saved ? yield* findLostCar(payload.car.plateNumber) : undefined
  const car = yield* saveCar(lost ? apiEndpoints.editCar(lost.id) : apiEndpoints.saveNewCar(), payload)
  if (!car) return
  yield* put(setSelectedCar(car))
  if (!isShown()) return
  setParams({ screen: undefined, car: undefined })
  navigate('Payment')
}

function* showSavedCars(isShown: () => boolean) {
  yield* handleGetAllCars()
  if (isShown()) replace('SavedCars', { screen: SelectCarOptions.CARS_LIST })
}

/** What has changed is known before the new list is read, and also if that fails. */
function* changeList(change: (cars: Car[]) => Car[]) {
  yield* put(setAllCars(change(yield* select(getAllSavedCars))))
}

function* handleEditCarAsync({ payload, rebase }: ReturnType<typeof handleEditCar>) {
  const isShown = followScreen()
  yield* put(addCarError(''))
  if (yield* select(isUserAuthenticated)) {
    const cars = rebase && (yield* makeCustomerCall(apiEndpoints.getAllCars()))
    const latest = Array.isArray(cars) ? cars.find(({ id }) => id === payload.id) : undefined
    const car = rebase && latest ? rebase(latest) : payload.car
    const changed = yield* saveCar(apiEndpoints.editCar(payload.id), { ...payload, car })
    if (!changed) return
    yield* changeList(cars => cars.map(car => (car.id === changed.id ? changed : car)))
  }
  yield* showSavedCars(isShown)
}

function* handleDeleteCarAsync({ payload: carId }: ReturnType<typeof handleDeleteCar>) {
  if (!(yield* select(isUserAuthenticated))) return
  const isShown = followScreen()
  const answer = yield* makeCustomerCall(apiEndpoints.deleteCar(carId))
  const chosen = yield* select(getSelectedCar)
  if (chosen && chosen.id !== carId) return
  if (answer && !isFailure(answer)) yield* changeList(cars => cars.filter(({ id }) => id !== carId))
  yield* showSavedCars(isShown)
}

/** Asks who brings the order to the car. */
function* getTeamMemberInfo({ payload: orderId }: ReturnType<typeof getCurbsideTeamMemberInfo>) {
  // Somebody else brought the last one.
  yield* put(setCurbsideTeamMemberInfo({}))
  if (!(yield* select(isUserAuthenticated))) return
  const answer = yield* makeCustomerCall(apiEndpoints.getCurbsideTeamMemberInfo(orderId))
  if (answer && !isFailure(answer)) yield* put(setCurbsideTeamMemberInfo(answer))
}

/** Meanwhile the form is busy, and a second press isn't heard. */
const whileSaving = <Given extends unknown[]>(handler: (...given: Given) => unknown) =>
  function* (...given: Given) {
    yield* put(setIsSavingCar(true))
    try {
      yield* call(untilSessionEnds(handler), ...given)
    } finally {
      yield* put(setIsSavingCar(false))
    }
  }

export function* curbsideWorkflow() {
  yield* watchLeading(handleAddNewCar, whileSaving(handleAddNewCarAsync))
  yield* watchLeading(handleEditCar, whileSaving(handleEditCarAsync))
  yield* watchLeading(handleDeleteCar, whileSaving(handleDeleteCarAsync))
  yield* watchLoad(getAllCars, untilSessionEnds(handleGetAllCars), untilSessionEnds(handleLostCars))
  yield* watchLatest(getCurbsideTeamMemberInfo, getTeamMemberInfo)
}
