import { render, screen } from '@testing-library/react-native'
import { getAnimatedStyle } from 'react-native-reanimated'
import { createSurroundings } from '../../testing/surroundings'
import { AnimationButton } from './AnimationButton'

const draw = (wait: { animationDuration: number; remainingTime: number; disabled: boolean }) =>
  render(<AnimationButton buttonText="I have arrived" ground="white" textColor="red" {...wait} />, {
    wrapper: createSurroundings().wrapper,
  })

test.each([
  [{ animationDuration: 200, remainingTime: 150, disabled: true }, '25%'],
  [{ animationDuration: 200, remainingTime: 150, disabled: false }, '100%'],
  // Ready at once: no wait to divide by.
  [{ animationDuration: 0, remainingTime: 0, disabled: true }, '100%'],
])('the bar of %j begins at %s', (wait, width) => {
  draw(wait)
  expect(getAnimatedStyle(screen.getByTestId('waiting-bar'))).toMatchObject({ width })
})
