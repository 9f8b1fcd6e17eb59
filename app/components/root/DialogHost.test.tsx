import { render, screen, userEvent } from '@testing-library/react-native'
import { showDialog } from '../../platform/dialogs'
import { DialogHost } from './DialogHost'

test('shows a question asked before it was there, and gives the answer', async () => {
  const answer = showDialog({
    title: 'Sign Out?',
    message: 'Are you sure?',
    buttons: [{ text: 'Cancel', style: 'cancel' }, { text: 'Sign Out' }],
  })
  render(<DialogHost />)
  expect(screen.getByRole('header', { name: 'Sign Out?' })).toBeOnTheScreen()
  await userEvent.setup().press(screen.getByRole('button', { name: 'Sign Out' }))
  expect(await answer).toBe(1)
  expect(screen.queryByText('Are you sure?')).toBeNull()
})
