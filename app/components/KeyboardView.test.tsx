import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { DeviceEventEmitter, Platform, Text } from 'react-native'
import { KeyboardView } from './KeyboardView'

test('on Android, too, a form makes room for the keyboard', async () => {
  jest.replaceProperty(Platform, 'OS', 'android')
  render(
    <KeyboardView testID="form" keyboardVerticalOffset={0}>
      <Text>Name</Text>
    </KeyboardView>,
  )
  const form = screen.getByTestId('form')
  await act(async () =>
    fireEvent(form, 'layout', {
      persist: () => undefined,
      nativeEvent: { layout: { x: 0, y: 0, width: 390, height: 800 } },
    }),
  )
  const endCoordinates = { screenX: 0, screenY: 500, width: 390, height: 300 }
  await act(async () => DeviceEventEmitter.emit('keyboardDidShow', { duration: 0, easing: 'keyboard', endCoordinates }))
  expect(form).toHaveStyle({ height: 500 })
})
