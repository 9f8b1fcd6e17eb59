import { act, render } from '@testing-library/react-native'
import { createRef } from 'react'
import { State, type PanGesture } from 'react-native-gesture-handler'
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils'
import { SlidingPanel, type SlidingPanelControls } from './SlidingPanel'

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
