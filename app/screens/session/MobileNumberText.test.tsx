import { fireEvent, render, screen } from '@testing-library/react-native'
import { FormProvider, useForm, type UseFormReturn } from 'react-hook-form'
import { createSurroundings } from '../../testing/surroundings'
import { MobileNumberText } from './MobileNumberText'

type Fields = { countryCallingCode: string; telephone: string }

function open() {
  let form: UseFormReturn<Fields> | undefined
  function Form() {
    form = useForm<Fields>({ defaultValues: { countryCallingCode: '966', telephone: '' } })
    return (
      <FormProvider {...form}>
        <MobileNumberText />
      </FormProvider>
    )
  }
  render(<Form />, createSurroundings())
  return { field: screen.getByLabelText('MOBILE'), values: () => form!.getValues() }
}

test.each([
  ['512345678', '51-234-5678', '+966512345678'],
  ['5a1 2+', '51-2', '+966512'],
  ['0512345678', '05-123-45678', '+9660512345678'],
  ['٥١٢٣', '51-23', '+9665123'],
  ['+966 51 234 5678', '51-234-5678', '+966512345678'],
  ['00973 3600 1234', '3600-1234', '+97336001234'],
  // Without a sign of it, nobody can tell a calling code from the first digits.
  ['966512345678', '96-651-2345678', '+966966512345678'],
  ['', '', '+966'],
])('"%s" reads %s', (typed, shown, telephone) => {
  const { field, values } = open()
  fireEvent.changeText(field, typed)
  expect(field).toHaveProp('value', shown)
  expect(values().telephone).toBe(telephone)
})

test('an empty field holds the calling code', () => {
  const { field, values } = open()
  expect(field).toHaveProp('value', '')
  expect(values().telephone).toBe('+966')
})

test('another country regroups the digits and takes the number along', () => {
  const { field, values } = open()
  fireEvent.changeText(field, '36001234')
  fireEvent.press(screen.getByRole('button', { name: /Choose a country/ }))
  fireEvent.press(screen.getByRole('radio', { name: /Bahrain/ }))
  expect(field).toHaveProp('value', '3600-1234')
  expect(values()).toEqual({ countryCallingCode: '973', telephone: '+97336001234' })
})
