/*
 * Runs the workflows of the saved cars, and of the team member who brings an order to the car, and
 * judges them by selectors, routes and the log of requests. Most tests begin with `openCars`,
 * which leaves a signed-in customer on the form with the list already read. What they guard is
 * mostly order: answers that come late, presses that come twice, and customers who have gone
 * elsewhere or chosen another car meanwhile. Hence many dispatches follow each other without a
 * wait, and the wait comes only after the last one.
 */
import { queryClient } from '../api/queryClient'
import { navigate } from '../platform/navigation'
import {
  getAddCarErrorText,
  getAllSavedCars,
  getCarsReading,
  getCurbsideTeamMemberInfo,
  getIsSavingCar,
  getSelectedCar,
} from '../selectors/cars'
import {
  getAllCars,
  getCurbsideTeamMemberInfo as askForTeamMember,
  handleAddNewCar,
  handleDeleteCar,
  handleEditCar,
  setAllCars,
  setCurbsideTeamMemberInfo,
  setSelectedCar,
} from '../state/cars'
import { prepareApp } from '../testing/app'
import type { Car } from '../types/cars'
import type { PlacedOrder } from '../types/orders'

const openApp = prepareApp()

/**
 * The shape is sent as a number and read back as a name: 1 returns as `SUV`. Tests that look for
 * the car in the list set `saved` to true.
 */
const details = { plateNumber: '55 XYZ', color: '#F0F0F0', shape: 1, saved: false }

/** On the screen of the saved cars; Sara has one. */
async function openCars() {
  const app = await openApp({ customer: 501 })
  navigate('SavedCars', { screen: 'addCar' })
  app.dispatch(getAllCars())
  // The wait makes sure that the first reading is over; a test that starts another one knows which
  // it is dealing with.
  const [car] = (await app.action(setAllCars)).payload
  return { app, car: car! }
}

it('a new car is taken for the order, and the payment goes on', async () => {
  const { app, car } = await openCars()
  // Chosen first so that the next check means something: adding a car drops the earlier choice at
  // once, before any answer.
  app.dispatch(setSelectedCar(car))
  app.dispatch(handleAddNewCar({ car: details }))
  expect(getSelectedCar(app.state())).toBeUndefined()
  await app.until(() => app.routes().at(-1)?.name === 'Payment')
  expect(getSelectedCar(app.state())).toMatchObject({ plateNumber: '55 XYZ', shape: 'SUV' })
  // The form below the payment has lost its parameters, so going back doesn't open it again.
  // `toEqual` treats an undefined field like a missing one.
  expect(app.routes().at(-2)?.params).toEqual({ screen: undefined, car: undefined })
})

it('a changed or deleted car leads back to the list', async () => {
  const { app, car } = await openCars()
  // `JSON.stringify` leaves out undefined parameters, so remains of the form don't disturb the
  // comparison.
  const isListShown = () =>
    JSON.stringify(app.routes().at(-1)) === '{"name":"SavedCars","params":{"screen":"carsList"}}'
  app.dispatch(handleEditCar({ id: car.id, car: { ...details, saved: true } }))
  await app.until(isListShown)
  expect(getAllSavedCars(app.state())).toMatchObject([{ id: car.id, plateNumber: '55 XYZ' }])

  app.dispatch(handleDeleteCar(car.id))
  await app.until(() => getAllSavedCars(app.state()).length === 0)
  expect(isListShown()).toBe(true)
})

it('a list that was asked for before a car was deleted does not bring it back', async () => {
  const { app, car } = await openCars()
  // The answer is fixed now, with the car still in it, and arrives 200 ms after it was asked for.
  const old = { match: 'GET /cars', delayMs: 200, status: 200, body: [car] }
  await app.ask('POST /practice/scenario', old)
  // `openCars` has read the list already; with that entry in the log the wait below would end too
  // early.
  await app.ask('DELETE /practice/log')
  app.dispatch(getAllCars())
  await app.until(async () => (await app.requests('GET /cars')).length)
  app.dispatch(handleDeleteCar(car.id))
  await app.until(() => !getIsSavingCar(app.state()))
  // An entry has a status once it is answered. The second that follows gives the old list time to
  // reach the state, where it would do its harm.
  await app.until(async () => (await app.requests('GET /cars')).every(({ status }) => status))
  await new Promise(resolve => setTimeout(resolve, 1000))
  expect(getAllSavedCars(app.state())).toEqual([])
})

it('a changed car keeps what another phone has changed about it', async () => {
  const { app, car } = await openCars()
  // Done past the app as customer 501, so the app still shows the old plate.
  await app.ask(`PUT /api/v1/cars/${car.id}`, { id: car.id, car: { ...details, saved: true } }, 501)
  // Gets the car as the server has it now: the plate is taken from there, the colour from this
  // phone. That the plate `OLD` doesn't come through shows that this result is what gets sent.
  const rebase = ({ plateNumber = '' }: Car) => ({ ...details, plateNumber, color: '#313131', saved: true })
  app.dispatch(handleEditCar({ id: car.id, car: { ...details, plateNumber: 'OLD' } }, rebase))
  await app.until(() => !getIsSavingCar(app.state()))
  expect(getAllSavedCars(app.state())).toMatchObject([{ plateNumber: details.plateNumber, color: '#313131' }])
})

it('a list that cannot be read leaves the last one, with what has changed since', async () => {
  const { app, car } = await openCars()
  // Enough failures to outlast repeated attempts, so that the edit and the deletion below have
  // only the kept list to work on.
  await app.ask('POST /practice/scenario', { match: 'GET /cars', status: 500, times: 20 })
  app.dispatch(getAllCars())
  await app.until(() => getCarsReading(app.state()) === 'failed')
  expect(getAllSavedCars(app.state())).toEqual([car])
  app.dispatch(handleEditCar({ id: car.id, car: { ...details, saved: true } }))
  await app.until(() => app.routes().at(-1)?.params?.['screen' as never] === 'carsList')
  expect(getAllSavedCars(app.state())).toMatchObject([{ id: car.id, plateNumber: '55 XYZ' }])
  app.dispatch(handleDeleteCar(car.id))
  await app.until(() => !getIsSavingCar(app.state()))
  expect(getAllSavedCars(app.state())).toEqual([])
})

it.each([
  ['the reason', { status: 422, body: { error: 'Too many cars' } }, 'Too many cars'],
  ['the first of several reasons', { status: 422, body: { errors: ['Plate', 'Colour'] } }, 'Plate'],
  ['something without signal, too', { drop: true }, 'Something went wrong. Please try again later.'],
])('a car that was not saved leaves the form open and tells %s', async (_, answer, text) => {
  const { app, car } = await openCars()
  // Two failures for the two actions below, whatever their method.
  await app.ask('POST /practice/scenario', { match: '* /cars*', times: 2, ...answer })
  for (const action of [handleAddNewCar({ car: details }), handleEditCar({ id: car.id, car: details })]) {
    app.dispatch(action)
    await app.until(() => getAddCarErrorText(app.state()) === text)
    // A new list would take the text away.
    expect(queryClient.isFetching()).toBe(0)
    expect(app.routes().at(-1)).toEqual({ name: 'SavedCars', params: { screen: 'addCar' } })
  }
})

it('a second press while a car is being saved adds no second one', async () => {
  const { app } = await openCars()
  // The second dispatch follows without a wait, so it meets a car that is still being saved and
  // must be ignored.
  app.dispatch(handleAddNewCar({ car: details }))
  app.dispatch(handleAddNewCar({ car: details }))
  expect(getIsSavingCar(app.state())).toBe(true)
  await app.until(() => !getIsSavingCar(app.state()))
  expect(await app.requests('POST */cars')).toHaveLength(1)
})

it('a car that was saved, though the answer was lost, is not saved twice', async () => {
  const { app } = await openCars()
  // With `after` the server carries out the request before the answer is dropped: the car exists,
  // yet the app is told of a failure.
  await app.ask('POST /practice/scenario', { match: 'POST /cars', drop: true, after: true })
  app.dispatch(handleAddNewCar({ car: { ...details, saved: true } }))
  await app.until(() => getAddCarErrorText(app.state()) && !getIsSavingCar(app.state()))
  // The customer has corrected the shape before the second try, so the stored car differs from the
  // one that is sent; the plate is what both share.
  app.dispatch(handleAddNewCar({ car: { ...details, shape: 3, saved: true } }))
  await app.until(() => getSelectedCar(app.state()))
  const cars = await app.ask<Car[]>('GET /api/v1/cars', undefined, 501)
  // One entry, equal to the chosen car: the second try added nothing, and the order has the car as
  // the server keeps it.
  expect(cars.filter(({ plateNumber }) => plateNumber === '55 XYZ')).toEqual([getSelectedCar(app.state())])
})

it('who has left the cars meanwhile stays where they are', async () => {
  const { app, car } = await openCars()
  for (const action of [handleAddNewCar({ car: details }), handleDeleteCar(car.id)]) {
    // The first round ends on the home screen, so the form has to be opened again for the second.
    navigate('SavedCars', { screen: 'addCar' })
    app.dispatch(action)
    navigate('Home')
    await app.until(() => !getIsSavingCar(app.state()))
    expect(app.routeNames()).toEqual(['Home'])
  }
})

it('a late list does not take away the car that was chosen', async () => {
  const { app, car } = await openCars()
  app.dispatch(getAllCars())
  app.dispatch(setSelectedCar(car))
  // Zero once no query is under way, which means that the list has arrived and could have replaced
  // the choice.
  await app.until(() => queryClient.isFetching() === 0)
  expect(getSelectedCar(app.state())).toEqual(car)
})

it('a change that is answered late leaves the order the car that was chosen meanwhile', async () => {
  const { app, car } = await openCars()
  const { id } = await app.ask<Car>('POST /api/v1/cars', { car: { ...details, saved: true } }, 501)
  const edit = handleEditCar({ id, car: { ...details, saved: true } })
  // The second edit is refused: there is no such car any more.
  for (const change of [edit, handleDeleteCar(id), edit, handleAddNewCar({ car: details })]) {
    app.dispatch(change)
    app.dispatch(setSelectedCar(car))
    await app.until(() => !getIsSavingCar(app.state()))
    expect(getSelectedCar(app.state())).toEqual(car)
  }
})

it('the name of an earlier runner never shows for the next order', async () => {
  const app = await openApp({ customer: 501, before: [setCurbsideTeamMemberInfo({ firstName: 'Somebody' })] })
  const [order] = await app.ask<PlacedOrder[]>('GET /api/v1/orders?page=1', undefined, 501)
  app.dispatch(askForTeamMember(order!.id))
  // Emptied by the dispatch itself, before the answer, so the old name can't show even for a
  // moment.
  expect(getCurbsideTeamMemberInfo(app.state())).toEqual({})
  // The seeded member has no telephone, so one can only come from the new answer.
  await app.until(() => getCurbsideTeamMemberInfo(app.state())?.telephone)
})

it('signed out nothing is sent, and an edit leads back to the list', async () => {
  // Without a customer nobody is signed in.
  const app = await openApp()
  navigate('SavedCars', { screen: 'addCar' })
  app.dispatch(getAllCars())
  app.dispatch(handleAddNewCar({ car: details }))
  app.dispatch(handleDeleteCar(1))
  app.dispatch(askForTeamMember(1))
  app.dispatch(handleEditCar({ id: 1, car: details }))
  // Read without a wait: the edit leads back at once, as there is no answer to wait for.
  expect(app.routes().at(-1)?.params).toEqual({ screen: 'carsList' })
  expect(await app.requests()).toEqual([])
})
