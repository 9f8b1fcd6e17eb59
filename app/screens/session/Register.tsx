import type { StackScreenProps } from '@react-navigation/stack'
import { useEffect, useRef, useState } from 'react'
import { FormProvider } from 'react-hook-form'
import { useDispatch, useSelector, useStore } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { useCustomBack } from '../../hooks/useBackTo'
import { close, getOpenRoutes, goBack, keepLast, push } from '../../platform/navigation'
import { settings } from '../../platform/settings'
import { lineItemsSelector } from '../../selectors/basket'
import { isQuickRegisterEnabled } from '../../selectors/configuration'
import { getSmsOtpFlow } from '../../selectors/navigation'
import { authenticationSelector } from '../../selectors/session'
import { setSmsOtpFlow } from '../../state/navigation'
import type { RootState } from '../../state/rootReducer'
import { clearRegisterUserToken, registerProcess, resetErrorState } from '../../state/session'
import type { AuthRoutes } from '../../types/routes'
import { defaultLoginFormValues, getRegisterFormSchema } from '../../utils/formSchemas'
import { openSmsCode } from '../../workflows/session/smsCode'
import { EmailText, NameFields, PasswordText } from './FormInput'
import { MobileNumberText } from './MobileNumberText'
import { GradientContainer, SubmitButton, TermsConditions, TextLink, ValidationError } from './SignInPage'
import { useSignInForm } from './useSignInForm'

const emptyForm = { ...defaultLoginFormValues, firstName: '', email: '' }

/** What the short form doesn't ask for. */
const getGuest = (telephone = '') => ({
  firstName: 'Guest_',
  lastName: 'User',
  email: `guest_${telephone.replace(/\D/g, '')}@${settings.GUEST_EMAIL_DOMAIN}`,
})

export function Register({ navigation, route }: StackScreenProps<AuthRoutes, 'Register'>) {
  const dispatch = useDispatch()
  const store = useStore<RootState>()
  const { t, locale } = useTranslateText()
  const { registerUserError } = useSelector(authenticationSelector)
  // The flags may come while the form is filled in: it asks for what it asked for when it opened.
  const [isQuick] = useState(() => !!isQuickRegisterEnabled(store.getState()))
  const onBack = route.params?.onBack
  const isOpen = useRef(false)

  useEffect(() => {
    isOpen.current = true
    dispatch(clearRegisterUserToken())
    return () => {
      isOpen.current = false
      dispatch(resetErrorState())
    }
  }, [dispatch])

  useCustomBack(route)

  function handleSuccess(isVerified: boolean) {
    // The answer comes also when the form has been left. Another form that is open by then is done with the sign-in, too.
    const isOtherShown = !navigation.isFocused() && getOpenRoutes().at(-1) === 'Auth'
    if (!isOpen.current && !isOtherShown) return
    if (isVerified) {
      keepLast('Auth')
      // What a message has opened above stays.
      if (getOpenRoutes().at(-1) === 'Auth') (onBack ?? goBack)()
      else close('Auth')
      return
    }
    // On the way to the payment the customer goes on to it.
    const isPaying =
      getSmsOtpFlow(store.getState()).successAction === 'checkout' && lineItemsSelector(store.getState()).length > 0
    dispatch(setSmsOtpFlow({ backAction: 'register', successAction: isPaying ? 'checkout' : 'account' }))
    if (!isOtherShown) return navigation.reset({ index: 0, routes: [{ name: 'SmsSecure' }] })
    keepLast('Auth')
    openSmsCode()
  }

  const { form, submit } = useSignInForm(
    getRegisterFormSchema,
    isQuick ? { ...emptyForm, ...getGuest() } : emptyForm,
    values => {
      const customer = { ...values, ...(isQuick && getGuest(values.telephone)) }
      dispatch(registerProcess({ ...customer, preferredLocale: locale }, handleSuccess))
    },
  )

  return (
    <GradientContainer title={t('registerScreen.registerButton')}>
      <FormProvider {...form}>
        {!isQuick && <NameFields next="telephone" />}
        <MobileNumberText next={isQuick ? 'password' : 'email'} />
        {!isQuick && <EmailText next="password" />}
        <PasswordText
          name="password"
          inputLabel={t('loginScreen.password')}
          autoComplete="new-password"
          textContentType="newPassword"
          lastField
          onDone={submit}
        />
      </FormProvider>
      <ValidationError error={registerUserError} />
      <SubmitButton buttonText={t('registerScreen.registerButton')} onPress={submit} />
      <TextLink linkTitle={t('registerScreen.alreadyHaveAccount')} onPress={() => push('Auth', { screen: 'Login' })} />
      <TermsConditions />
    </GradientContainer>
  )
}
