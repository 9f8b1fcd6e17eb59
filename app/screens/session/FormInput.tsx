import { useController, useFormContext } from 'react-hook-form'
import { InputText, type InputTextProps } from '../../components/InputText'
import { useTranslateText } from '../../contexts/locale'

export type FormInputProps = Omit<InputTextProps, 'error' | 'showError'> & {
  name: string
  /** The field that the keyboard's "next" leads to. */
  next?: string
  /** What the keyboard's "done" does. */
  onDone?: () => void
}

/** A field of the form around it. What is wrong with it shows once the customer has been there. */
export function FormInput({ name, next, onDone, ...props }: FormInputProps) {
  const { setFocus } = useFormContext()
  const { field, fieldState } = useController<Record<string, string>>({ name })
  return (
    <InputText
      inputRef={field.ref}
      value={field.value ?? ''}
      onChangeText={field.onChange}
      onBlur={field.onBlur}
      error={fieldState.error?.message}
      showError={fieldState.isTouched && fieldState.invalid}
      returnKeyType={next ? 'next' : 'done'}
      // The keyboard stays open between two fields.
      submitBehavior={next ? 'submit' : 'blurAndSubmit'}
      onSubmitEditing={next ? () => setFocus(next) : onDone}
      {...props}
    />
  )
}

export function NameFields({ next, textTheme }: Pick<FormInputProps, 'next' | 'textTheme'>) {
  const { t } = useTranslateText()
  return (
    <>
      <FormInput
        name="firstName"
        inputLabel={t('registerScreen.firstName')}
        textTheme={textTheme}
        autoComplete="given-name"
        textContentType="givenName"
        next="lastName"
      />
      <FormInput
        name="lastName"
        inputLabel={t('registerScreen.lastName')}
        textTheme={textTheme}
        autoComplete="family-name"
        textContentType="familyName"
        next={next}
      />
    </>
  )
}

export const PasswordText = (props: FormInputProps) => (
  <FormInput
    secureTextEntry
    autoCapitalize="none"
    autoComplete="current-password"
    textContentType="password"
    {...props}
  />
)

export function EmailText(props: Omit<FormInputProps, 'name'>) {
  const { t } = useTranslateText()
  return (
    <FormInput
      name="email"
      inputLabel={t('loginScreen.emailAddress')}
      keyboardType="email-address"
      autoCapitalize="none"
      autoCorrect={false}
      autoComplete="email"
      textContentType="emailAddress"
      {...props}
    />
  )
}
