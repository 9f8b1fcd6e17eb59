import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { addCarError, handleAddNewCar, handleEditCar, setAllCars } from '../../state/cars'
import { createSurroundings } from '../../testing/surroundings'
import type { Car } from '../../types/cars'
import { AddCar } from './AddCar'

const cars = Array.from({ length: 10 }, (_, id) => ({
  id,
  plateNumber: `${id} ABC`,
  color: '#377DCA',
  shape: 'SEDAN',
  saved: true,
}))

function openForm(car?: Car) {
  const { store, actions, wrapper } = createSurroundings('en', setAllCars(cars))
  render(<AddCar car={car} />, { wrapper })
  const press = (role: 'radio' | 'button', name: string) => fireEvent.press(screen.getByRole(role, { name }))
  return { store, actions, press, sent: () => actions.filter(handleAddNewCar.match).map(({ payload }) => payload.car) }
}

const getWarning = () => screen.queryByRole('alert')?.props['children'] as unknown

it('says what is missing, and that the list is full only where the car would be kept', () => {
  const { press, sent } = openForm()
  press('button', 'Continue')
  expect(getWarning()).toBe('* Please select a car shape')
  press('radio', 'SUV')
  press('radio', 'BLACK')
  expect(getWarning()).toBe('* Please enter a car plate number')
  fireEvent.changeText(screen.getByLabelText('CAR PLATE NUMBER'), '77 XYZ')

  fireEvent.press(screen.getByRole('switch'))
  press('button', 'Continue')
  expect(getWarning()).toBe('* You reached the maximum number of saved cars')
  fireEvent.press(screen.getByRole('switch'))
  press('button', 'Continue')
  expect(sent()).toEqual([{ plateNumber: '77 XYZ', color: '#313131', shape: 1, saved: false }])
})

it('who looks for more colours has chosen none', () => {
  const { press } = openForm()
  press('radio', 'SUV')
  press('radio', 'BLACK')
  press('button', 'MORE')
  press('button', 'Continue')
  expect(getWarning()).toBe('* Please select a car color')
})

it('sends what another phone has changed about the car, and what is changed here', () => {
  const [car] = cars
  const { store, actions, press } = openForm(car)
  press('radio', 'BLACK')
  act(() => void store.dispatch(setAllCars([{ ...car!, plateNumber: '77 XYZ', color: '#F0F0F0' }])))
  press('button', 'Save changes')
  const sent = { plateNumber: '77 XYZ', color: '#313131', shape: 3, saved: true }
  const edit = actions.find(handleEditCar.match)
  expect(edit?.payload).toEqual({ id: car!.id, car: sent })
  const latest = { ...car!, plateNumber: '88 XYZ', shape: 'SUV' }
  expect(edit?.rebase?.(latest)).toEqual({ ...sent, plateNumber: '88 XYZ', shape: 1 })
})

it('tells each refusal of the server as it comes, for a moment', () => {
  jest.useFakeTimers()
  const { store } = openForm()
  for (const reason of ['The plate is taken', 'Something went wrong']) {
    act(() => void store.dispatch(addCarError(reason)))
    expect(getWarning()).toBe(reason)
  }
  act(() => jest.advanceTimersByTime(4000))
  expect(getWarning()).toBeUndefined()
  jest.useRealTimers()
})
