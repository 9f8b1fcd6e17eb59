import type { Car } from '../types/cars'
import { addCarError, savedCarsState, setAllCars, setSelectedCar } from './cars'

const car = (id: number): Car => ({ id, plateNumber: `ABC ${id}`, color: '#F0F0F0', shape: 'SUV', saved: true })
const savedCars = [car(1), car(2)]

test.each([
  ['a new list', setAllCars(savedCars), { savedCars, error: '' }],
  ['a choice', setSelectedCar(car(1)), { savedCars, selectedCar: car(1), error: '' }],
  ['no choice', setSelectedCar(), { savedCars, error: '' }],
  ['an error', addCarError('taken'), { savedCars, error: 'taken' }],
  ['a cleared error', addCarError(''), { savedCars, error: '' }],
])('%s drops the earlier choice and error', (_, action, after) => {
  expect(savedCarsState({ savedCars, selectedCar: car(2), error: 'old' }, action)).toEqual(after)
})
