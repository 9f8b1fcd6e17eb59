import { zodResolver } from '@hookform/resolvers/zod'
import { useMemo } from 'react'
import { useForm, type DefaultValues, type FieldValues } from 'react-hook-form'
import { useStore } from 'react-redux'
import type { $ZodType } from 'zod/v4/core'
import { useTranslateText } from '../../contexts/locale'
import { authenticationSelector } from '../../selectors/session'
import type { RootState } from '../../state/rootReducer'
import type { Locale } from '../../types/languages'

/**
 * A form that checks itself while it is filled in. An invalid one is not sent, but leads to the field that is missing.
 * Neither is a second one sent while the first is on its way: the keyboard's "done" works as long as the field stands.
 */
export function useSignInForm<Input extends FieldValues, Output>(
  getSchema: (locale: Locale) => $ZodType<Output, Input>,
  defaultValues: DefaultValues<Input>,
  send: (values: Output) => void,
) {
  const { locale } = useTranslateText()
  const store = useStore<RootState>()
  const resolver = useMemo(() => zodResolver(getSchema(locale)), [getSchema, locale])
  const form = useForm<Input, unknown, Output>({ resolver, defaultValues, mode: 'all' })
  const submit = form.handleSubmit(values => {
    if (!authenticationSelector(store.getState()).authenticating) send(values)
  })
  return { form, submit: () => void submit() }
}
