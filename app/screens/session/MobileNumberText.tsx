import { useEffect } from 'react'
import { useController, useFormContext } from 'react-hook-form'
import { useTranslateText } from '../../contexts/locale'
import { useSteadyCaret } from '../../hooks/useSteadyCaret'
import { getLatinDigits } from '../../i18n/numbers'
import { getCountryByCountryCallingCode, ORDERED_COUNTRIES } from '../../utils/countries'
import { formatTelephoneNumber } from '../../utils/telephone'
import { CountryCallingCodePicker } from './CountryCallingCodePicker'
import { FormInput, type FormInputProps } from './FormInput'

/** The phone's own suggestion and most copied numbers begin with the country. */
const INTERNATIONAL = new RegExp(
  `^(?:\\+|00)(${ORDERED_COUNTRIES.map(country => country.countryCallingCode).join('|')})`,
)

/** What was typed, in parts: without a calling code it is a number of `country`. */
export function readMobileNumber(typed: string, country: string) {
  // Latin ones, as the calling code beside them: groups of Arabic digits would change places around their hyphens.
  const text = getLatinDigits(typed).replace(/[^+\d]/g, '')
  const [prefix = '', callingCode = country] = INTERNATIONAL.exec(text) ?? []
  return { callingCode, digits: text.slice(prefix.length).replaceAll('+', '') }
}

type Fields = { countryCallingCode: string; telephone: string }

/** The mobile number of the form around it, grouped for the eye. The form holds it in full: "+", the calling code, the digits. */
export function MobileNumberText({ textTheme = 'light', ...props }: Omit<FormInputProps, 'name'>) {
  const { t } = useTranslateText()
  const country = useController<Fields, 'countryCallingCode'>({ name: 'countryCallingCode' }).field
  const telephone = useController<Fields, 'telephone'>({ name: 'telephone' }).field
  const digits = telephone.value.replace(`+${country.value}`, '')

  // An empty field isn't a missing number, but one that still lacks its digits.
  const { setValue } = useFormContext<Fields>()
  const isNew = telephone.value === ''
  useEffect(() => {
    if (isNew) setValue('telephone', `+${country.value}`)
  }, [isNew, setValue, country.value])

  function write(callingCode: string, number: string) {
    if (callingCode !== country.value) country.onChange(callingCode)
    telephone.onChange(`+${callingCode}${number}`)
  }

  const format = (number: string, callingCode: string) =>
    formatTelephoneNumber(number, getCountryByCountryCallingCode(callingCode))
  const shown = format(digits, country.value)
  const { keepCaret, ...caret } = useSteadyCaret(shown)

  return (
    <FormInput
      name="telephone"
      inputLabel={t('registerScreen.telephone')}
      placeholder={t('registerScreen.telephonePlaceholder')}
      textTheme={textTheme}
      keyboardType="numeric"
      autoComplete="tel"
      textContentType="telephoneNumber"
      isLeftToRight
      {...props}
      {...caret}
      value={shown}
      onChangeText={text => {
        const typed = readMobileNumber(text, country.value)
        write(typed.callingCode, typed.digits)
        keepCaret(text, format(typed.digits, typed.callingCode))
        // Its error shows while the customer types.
        telephone.onBlur()
      }}
      leftComponent={
        <CountryCallingCodePicker
          countryCallingCode={country.value}
          theme={textTheme}
          onChange={callingCode => write(callingCode, digits)}
        />
      }
    />
  )
}
