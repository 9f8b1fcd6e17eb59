import { createSelector } from './createSelector'

type State = { numbers: number[]; other?: number }

test('a derived list stays the same object while its inputs are the same', () => {
  const getEven = createSelector([(state: State) => state.numbers], numbers => numbers.filter(n => n % 2 === 0))
  const numbers = [1, 2, 3, 4]
  const even = getEven({ numbers })
  expect(even).toEqual([2, 4])
  expect(getEven({ numbers, other: 1 })).toBe(even)
  expect(getEven({ numbers: [6] })).toEqual([6])
})

test('inputs are looked at on every call, also with the same state', () => {
  let cached = 1
  const getTimes = createSelector([(state: State) => state.numbers, () => cached], (numbers, times) =>
    numbers.map(n => n * times),
  )
  const state = { numbers: [1, 2] }
  expect(getTimes(state)).toEqual([1, 2])
  cached = 10
  expect(getTimes(state)).toEqual([10, 20])
})
