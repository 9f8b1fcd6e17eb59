import { fireEvent, render, screen } from '@testing-library/react-native'
import * as Localization from 'expo-localization'
import { createSurroundings } from '../testing/surroundings'
import { InputText } from './InputText'

const field = () => screen.getByLabelText('Name')

test('an error shows only when it is to be shown', () => {
  render(<InputText inputLabel="Name" error="Too long" />)
  expect(screen.queryByTestId('error-text')).toBeNull()
  screen.rerender(<InputText inputLabel="Name" showError />)
  expect(screen.queryByTestId('error-text')).toBeNull()
  screen.rerender(<InputText inputLabel="Name" error="Too long" showError showErrorIcon />)
  expect(screen.getByRole('alert')).toHaveTextContent('Too long')
})

test('a field that cannot be edited takes nothing, whatever else it is given', () => {
  const type = jest.fn()
  render(<InputText inputLabel="Name" editable={false} onChangeText={type} />)
  fireEvent.changeText(field(), 'Sara')
  expect(type).not.toHaveBeenCalled()
})

test.each([
  ['en', 'en-US', undefined],
  ['en', 'ar-SA', 'left'],
  ['ar', 'en-US', 'right'],
  ['ar', 'ar-SA', undefined],
] as const)('the app in %s on a phone in %s aligns typed text %s', (locale, languageTag, textAlign) => {
  const [language] = Localization.getLocales()
  jest.spyOn(Localization, 'getLocales').mockReturnValue([{ ...language, languageTag }])
  render(<InputText inputLabel="Name" />, createSurroundings(locale))
  expect(field()).toHaveStyle({ textAlign })
  jest.restoreAllMocks()
})
