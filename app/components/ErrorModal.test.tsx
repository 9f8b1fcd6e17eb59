import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { clearError, saveError } from '../state/errors'
import { createSurroundings } from '../testing/surroundings'
import { ErrorModal } from './ErrorModal'

test('shows a list of messages until it is tapped, and leaves the record of a failed request to the screens', () => {
  const { store, actions, wrapper } = createSurroundings('en', saveError({ errors: ['Not found'] }))
  render(<ErrorModal />, { wrapper })
  expect(screen.toJSON()).toBeNull()
  act(() => void store.dispatch(saveError([])))
  expect(screen.toJSON()).toBeNull()

  for (const list of [['Invalid credentials', 'Mobile or password is wrong'], ['Invalid code']]) {
    act(() => void store.dispatch(saveError(list)))
    list.forEach(message => expect(screen.getByText(message)).toBeOnTheScreen())
    fireEvent.press(screen.getByRole('button'))
    expect(actions.at(-1)).toEqual(clearError())
    expect(screen.toJSON()).toBeNull()
  }
})
