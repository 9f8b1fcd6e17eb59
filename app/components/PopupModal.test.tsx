import { fireEvent, render, screen } from '@testing-library/react-native'
import { PopupModal } from './PopupModal'

const close = jest.fn()
const confirm = jest.fn()
const popup = { title: 'NOTICE', buttonText: 'OK', onClose: close, children: null }

beforeEach(() => jest.clearAllMocks())

test('the cross and the button close a notice', () => {
  render(<PopupModal {...popup} />)
  expect(screen.getByRole('header', { name: 'NOTICE' })).toBeOnTheScreen()
  fireEvent.press(screen.getByRole('button', { name: 'Close' }))
  fireEvent.press(screen.getByRole('button', { name: 'OK' }))
  expect(close).toHaveBeenCalledTimes(2)
  screen.rerender(<PopupModal {...popup} isVisible={false} />)
  expect(screen.queryByText('NOTICE')).toBeNull()
})

test('without icons there is a cross only if it is asked for', () => {
  render(<PopupModal {...popup} withoutIcons />)
  expect(screen.queryByRole('button', { name: 'Close' })).toBeNull()
  screen.rerender(<PopupModal {...popup} withoutIcons closeIcon />)
  expect(screen.getByRole('button', { name: 'Close' })).toBeOnTheScreen()
})

test('a red button confirms, or closes where there is nothing to confirm', () => {
  render(<PopupModal {...popup} redBottomButton onConfirm={confirm} />)
  fireEvent.press(screen.getByRole('button', { name: 'OK' }))
  expect([confirm.mock.calls.length, close.mock.calls.length]).toEqual([1, 0])
  screen.rerender(<PopupModal {...popup} redBottomButton />)
  fireEvent.press(screen.getByRole('button', { name: 'OK' }))
  expect(close).toHaveBeenCalledTimes(1)
})
