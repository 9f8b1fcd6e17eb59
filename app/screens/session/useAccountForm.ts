import { zodResolver } from '@hookform/resolvers/zod'
import { parsePhoneNumberFromString } from 'libphonenumber-js'
import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { useForm } from 'react-hook-form'
import { useDispatch, useSelector, useStore } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { updateUserErrorSelector, userProfileSelector } from '../../selectors/session'
import type { RootState } from '../../state/rootReducer'
import { doUpdateUserError, renewUserProcess, updateUserProcess } from '../../state/session'
import type { Locale } from '../../types/languages'
import type { UserProfile } from '../../types/session'
import { DEFAULT_COUNTRY } from '../../utils/countries'
import { parseBirthDate } from '../../utils/dates'
import { getAccountFormSchema } from '../../utils/formSchemas'

function getValues(profile: UserProfile | null, locale: Locale) {
  const number = parsePhoneNumberFromString(profile?.telephone?.replace(/^00/, '+') ?? '')
  const countryCallingCode = number?.countryCallingCode ?? DEFAULT_COUNTRY.countryCallingCode
  return {
    firstName: profile?.firstName ?? '',
    lastName: profile?.lastName ?? '',
    email: profile?.email ?? '',
    countryCallingCode: countryCallingCode,
    telephone: `+${countryCallingCode}${number?.nationalNumber ?? ''}`,
    preferredLocale: profile?.preferredLocale ?? locale,
    nationality: profile?.nationality ?? null,
    birthdate: parseBirthDate(profile?.birthdate) ?? null,
    gender: profile?.gender ?? null,
  } satisfies Record<keyof UserProfile | 'countryCallingCode', unknown>
}

/**
 * Each save sends every field, and another phone may have changed some. So whatever isn't being changed here follows the
 * customer's record, which is read anew before each save.
 */
export function useAccountForm() {
  const dispatch = useDispatch()
  const store = useStore<RootState>()
  const { locale } = useTranslateText()
  const profile = useSelector(userProfileSelector)
  const [defaultValues] = useState(() => getValues(profile, locale))
  const resolver = useMemo(() => zodResolver(getAccountFormSchema(locale)), [locale])
  const form = useForm({ resolver, defaultValues, mode: 'all', shouldFocusError: false })

  /** As the server knows them. A field that differs is being changed. */
  const known = useRef<Record<string, unknown>>(defaultValues)
  const followRecord = useCallback(() => {
    const record = getValues(userProfileSelector(store.getState()), locale)
    const followed: Partial<typeof record> = { ...record }
    for (const name of Object.keys(record) as (keyof typeof record)[])
      if (String(form.getValues(name)) !== String(known.current[name])) delete followed[name]
    known.current = record
    form.setValues(followed)
    return followed
  }, [store, locale, form])
  useEffect(() => void followRecord(), [profile, followRecord])

  const save = useCallback(
    (onValid: () => void) => {
      const hasFailed = () => !!updateUserErrorSelector(store.getState())
      return form.handleSubmit(async typed => {
        onValid()
        dispatch(doUpdateUserError())
        await new Promise<void>(resolve => void dispatch(renewUserProcess(resolve)))
        if (hasFailed()) return
        const { countryCallingCode: _, ...values } = { ...typed, ...followRecord() }
        const { nationality = null, gender = null, birthdate } = values
        const profile = { ...values, nationality, gender, birthdate: birthdate?.toISOString() ?? null }
        await new Promise<void>(resolve => void dispatch(updateUserProcess(profile, resolve)))
        if (!hasFailed()) known.current = form.getValues()
      })()
    },
    [store, dispatch, form, followRecord],
  )
  return { form, save }
}
