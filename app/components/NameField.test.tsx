import { fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { createSurroundings } from '../testing/surroundings'
import { NameField } from './NameField'

function Form({ given = '' }) {
  const [name, setName] = useState(given)
  const rest = { inputLabel: 'Name', maxLength: 10, replacement: 'My list', warning: 'Not allowed' }
  return <NameField value={name} onChangeText={setName} {...rest} />
}

test('a name that may not appear is replaced and selected, until the customer places the caret', () => {
  render(<Form />, createSurroundings())
  const field = screen.getByLabelText('Name')
  fireEvent.changeText(field, 'shitty lunch')
  expect(screen.getByText('Not allowed')).toBeVisible()
  expect(field).toHaveProp('value', 'My list')
  expect(field).toHaveProp('selection', { start: 0, end: 7 })
  fireEvent(field, 'selectionChange', { nativeEvent: { selection: { start: 7, end: 7 } } })
  expect(field).not.toHaveProp('selection')
})

test('a name that is too long already can be made shorter, but not longer', () => {
  render(<Form given="Abdulrahman Ali" />, createSurroundings())
  const field = screen.getByLabelText('Name')
  expect(field).toHaveProp('maxLength', 15)
  fireEvent.changeText(field, 'Abdul')
  expect(field).toHaveProp('maxLength', 10)
})
