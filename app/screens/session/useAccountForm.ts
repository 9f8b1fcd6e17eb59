import { zodResolver } from '@hookform/resolvers/zod'
import { parsePhoneNumberFromString } from 'libphonenumber-js'
import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { useForm } from 'react-hook-form'
import { useDispatch, useSelector, useStore } from 'react-redux'
import type { z } from 'zod'
import { useTranslateText } from '../../contexts/locale'
import { getProfile, updateUserErrorSelector, userProfileSelector } from '../../selectors/session'
import type { RootState } from '../../state/rootReducer'
import { updateUserProcess } from '../../state/session'
import type { Locale } from '../../types/languages'
import type { User, UserProfile } from '../../types/session'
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

type Typed = z.infer<ReturnType<typeof getAccountFormSchema>>

function toProfile({ countryCallingCode: _, nationality = null, gender = null, birthdate, ...values }: Typed) {
  return { ...values, nationality, gender, birthdate: birthdate?.toISOString() ?? null }
}

/**
 * Each save sends every field, and another phone may have changed some. So whatever isn't being changed here follows the
 * customer's record, once more while it is saved.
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
  const follow = useCallback(
    (latest: UserProfile | null) => {
      const values = getValues(latest, locale)
      const followed: Partial<typeof values> = { ...values }
      for (const name of Object.keys(values) as (keyof typeof values)[])
        if (String(form.getValues(name)) !== String(known.current[name])) delete followed[name]
      known.current = values
      form.setValues(followed)
      return followed
    },
    [locale, form],
  )
  useEffect(() => void follow(profile), [profile, follow])

  const save = useCallback(
    (onValid: () => void) =>
      form.handleSubmit(async typed => {
        onValid()
        const rebase = (latest: User) => toProfile({ ...typed, ...follow(getProfile(latest)) })
        await new Promise<void>(resolve => void dispatch(updateUserProcess(toProfile(typed), resolve, rebase)))
        if (!updateUserErrorSelector(store.getState())) known.current = form.getValues()
      })(),
    [store, dispatch, form, follow],
  )
  return { form, save }
}
