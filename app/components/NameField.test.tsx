import { fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { createSurroundings } from '../testing/surroundings'
import { NameField } from './NameField'

function Form() {
  const [name, setName] = useState('')
  return <NameField inputLabel="Name" value={name} onChangeText={setName} replacement="My list" warning="Not allowed" />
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
