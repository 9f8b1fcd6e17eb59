/*
 * Renders 500 tiles, jumps far down through the ref and reads from the buttons' labels which
 * dishes have been made.
 */
import { act, render, screen } from '@testing-library/react-native'
import { createRef } from 'react'
import { makeMenuEntry, makeProduct } from '../../../testing/catalogue'
import { createSurroundings } from '../../../testing/surroundings'
import { MenuTiles, type MenuTilesControls } from './MenuTiles'

const HEIGHT = 100

/**
 * One tile to a row, so a distance of 300 * HEIGHT arrives exactly at dish 300.
 */
const makeTiles = (count: number) =>
  Array.from({ length: count }, (_, index) => {
    const data = makeMenuEntry(makeProduct({ id: index, name: `Dish ${index}` }))
    return { x: 0, y: index * HEIGHT, width: 100, height: HEIGHT, imageUrl: '', data }
  })

const getDishes = () =>
  screen.queryAllByRole('button').map(({ props }) => Number(/\d+/.exec(String(props['accessibilityLabel']))?.[0]))

it('makes what a long throw arrives at and what lies around it, not all that it passes by', () => {
  jest.useFakeTimers()
  const ref = createRef<MenuTilesControls>()
  render(<MenuTiles ref={ref} tiles={makeTiles(500)} onItemPress={jest.fn()} />, createSurroundings())
  expect(getDishes()).toHaveLength(20)

  act(() => ref.current?.showFrom(300 * HEIGHT))
  // Each frame has its own act, so that what one timer sets off is rendered before the next.
  for (let frame = 0; frame < 30; frame++) act(() => jest.advanceTimersByTime(17))
  expect(getDishes()).toEqual(expect.arrayContaining([280, 344]))
  // The 20 first dishes stay, and 280 to 344 add 65.
  expect(getDishes()).toHaveLength(85)
  // Screen readers go through them in their order.
  expect(getDishes()).toEqual(getDishes().sort((one, other) => one - other))
})
