import { useState, type ReactNode } from 'react'
import { useController, type Control } from 'react-hook-form'
import { InputText, type InputTextProps } from '../../../components/InputText'
import { useTranslateText } from '../../../contexts/locale'
import { getLatinDigits } from '../../../i18n/numbers'
import { filterBadWords, filterLinks } from '../../../utils/textFilters'
import type { SavedLocationFields } from './useSavedLocationForm'

type Props = Pick<InputTextProps, 'textContentType' | 'autoComplete'> & {
  control: Control<SavedLocationFields>
  name: keyof SavedLocationFields
  label: string
  placeholder: string
  /** Stands in for a text that may not be; without it the field is emptied. */
  replacement?: string
  /** Told by the form, until the next letter. */
  error?: string
  onType?: () => void
  rightComponent?: ReactNode
}

/** A field whose texts a driver will read: no insults, no addresses of web pages. */
export function FilteredInput({ control, name, label, replacement = '', error, onType, ...props }: Props) {
  const { t } = useTranslateText()
  const { field, fieldState } = useController({ control, name })
  const [flaw, setFlaw] = useState<'word' | 'link'>()

  const type = (text: string) => {
    onType?.()
    const isBad = filterBadWords(text)
    const withoutLinks = filterLinks(text)
    setFlaw(isBad ? 'word' : withoutLinks !== text ? 'link' : undefined)
    field.onChange(isBad ? replacement : withoutLinks)
  }

  const wordText = replacement
    ? `${t('savedLocation.textNotAllowed')} ${t('savedLocation.replaced', { replacementText: replacement })}`
    : t('savedLocation.textNotAllowed')
  const flawText = flaw && (flaw === 'word' ? wordText : t('savedLocation.urlNotAllowed'))
  const message = fieldState.error?.message ?? error ?? flawText
  return (
    <InputText
      textTheme="dark"
      inputLabel={label}
      inputRef={field.ref}
      value={field.value}
      onChangeText={type}
      onBlur={field.onBlur}
      showError={!!message}
      showErrorIcon={!!(flaw ?? error)}
      error={message}
      {...props}
    />
  )
}

/** Digits alone, in whatever writing they are typed. */
export function FloorNumberInput({ control }: { control: Control<SavedLocationFields> }) {
  const { t } = useTranslateText()
  const { field } = useController({ control, name: 'floorNumber' })
  return (
    <InputText
      textTheme="dark"
      inputLabel={t('savedLocation.floor')}
      placeholder={t('savedLocation.floorPlaceholder')}
      keyboardType="number-pad"
      inputRef={field.ref}
      value={field.value}
      onChangeText={text => field.onChange(getLatinDigits(text).replace(/\D/g, ''))}
      onBlur={field.onBlur}
    />
  )
}
