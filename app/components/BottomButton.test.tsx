import { fireEvent, render, screen } from '@testing-library/react-native'
import type { ComponentType } from 'react'
import { colors } from '../theme/colors'
import {
  BeigeBottomButton,
  BottomButton,
  TransparentBottomButton,
  WhiteBottomButton,
  type BottomButtonProps,
} from './BottomButton'

const press = jest.fn()
const button = () => screen.getByRole('button')

afterEach(() => press.mockClear())

test('a loading button can still be pressed, a disabled one cannot', () => {
  render(<BottomButton buttonText="Pay" isLoading onPress={press} />)
  expect(screen.getByText('Pay')).toBeOnTheScreen()
  expect(screen.getByLabelText('Loading')).toBeOnTheScreen()
  expect(button()).toBeBusy()
  fireEvent.press(button())
  expect(press).toHaveBeenCalledTimes(1)

  screen.rerender(<BottomButton buttonText="Pay" disabled onPress={press} />)
  expect(button()).toBeDisabled()
  expect(button()).toHaveStyle({ opacity: 0.5 })
  fireEvent.press(button())
  expect(press).toHaveBeenCalledTimes(1)
})

test('a number beside the label is drawn as a text: phones end the app over a bare one', () => {
  render(<BottomButton buttonText="Pay" buttonSubText={3} />)
  expect(screen.getByText('3')).toBeOnTheScreen()
})

test.each<[string, ComponentType<BottomButtonProps>, string, string, boolean]>([
  ['white', WhiteBottomButton, colors.white, colors.deepRed, true],
  ['beige', BeigeBottomButton, colors.beige, colors.deepRed, true],
  ['transparent', TransparentBottomButton, 'transparent', colors.white, false],
])('the %s button keeps the look that its caller does not name', (_, Button, ground, label, takesStyles) => {
  render(<Button buttonText="Pay" styles={{ buttonContainer: { marginTop: 7 }, buttonText: { fontSize: 21 } }} />)
  expect(button()).toHaveStyle({ backgroundColor: ground })
  expect(screen.getByText('Pay')).toHaveStyle({ color: label, fontSize: takesStyles ? 21 : 16 })
})

test.each([
  [599, 40, 13],
  [600, 50, 16],
])('a window %i high has buttons of %i with letters of %i', (height, buttonHeight, fontSize) => {
  jest.isolateModules(() => {
    const { Dimensions } = jest.requireActual<typeof import('react-native')>('react-native')
    jest.spyOn(Dimensions, 'get').mockReturnValue({ width: 390, height, scale: 2, fontScale: 1 })
    const sizes = jest.requireActual<typeof import('./BottomButton')>('./BottomButton')
    expect([sizes.mainButtonHeight, sizes.mainButtonFontSize]).toEqual([buttonHeight, fontSize])
  })
})
