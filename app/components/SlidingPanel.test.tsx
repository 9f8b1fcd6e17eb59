import { act, render } from '@testing-library/react-native'
import { createRef } from 'react'
import { State, type PanGesture } from 'react-native-gesture-handler'
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils'
import { SNAP_BOTTOM, SNAP_TOP } from '../utils/layoutSizes'
import { findRest, SlidingPanel, type SlidingPanelControls } from './SlidingPanel'

const midway = (SNAP_TOP + SNAP_BOTTOM) / 2

it.each([
  ['drawn up far enough', SNAP_BOTTOM - 41, -41, -100, SNAP_TOP],
  ['drawn up too little', SNAP_BOTTOM - 39, -39, -100, SNAP_BOTTOM],
  ['flicked up', SNAP_BOTTOM - 10, -10, -401, SNAP_TOP],
  ['drawn down far enough', SNAP_TOP + 41, 41, 100, SNAP_BOTTOM],
  ['flicked down', SNAP_TOP + 10, 10, 401, SNAP_BOTTOM],
  ['moved up, but flung down at the end', SNAP_BOTTOM - 10, -10, 900, SNAP_BOTTOM],
  ['let go midway', midway, 0, 0, SNAP_BOTTOM],
])('a panel that is %s', (_, top, translation, velocity, rest) => {
  expect(findRest(top, translation, velocity)).toBe(rest)
})

it('says where it is: at once when it is told to move, after a drag when it has come to rest', () => {
  jest.useFakeTimers()
  const controls = createRef<SlidingPanelControls>()
  const onPositionChange = jest.fn()
  render(
    <SlidingPanel ref={controls} onPositionChange={onPositionChange}>
      {null}
    </SlidingPanel>,
  )
  act(() => controls.current?.expand())
  expect(onPositionChange.mock.calls).toEqual([[true]])

  fireGestureHandler<PanGesture>(getByGestureTestId('sliding-panel-handle'), [
    { state: State.BEGAN, translationY: 0 },
    { state: State.ACTIVE, translationY: 60 },
    { state: State.END, translationY: 60, velocityY: 0 },
  ])
  expect(onPositionChange).toHaveBeenCalledTimes(1)
  act(() => jest.advanceTimersByTime(400))
  expect(onPositionChange.mock.calls).toEqual([[true], [false]])
})
