import { useIsFocused } from '@react-navigation/native'
import type { StackScreenProps } from '@react-navigation/stack'
import { useEffect } from 'react'
import { FormProvider } from 'react-hook-form'
import { useDispatch, useSelector } from 'react-redux'
import { ErrorModal } from '../../components/ErrorModal'
import { useTranslateText } from '../../contexts/locale'
import { close, getOpenRoutes, push } from '../../platform/navigation'
import { authenticationSelector, isUserAuthenticated } from '../../selectors/session'
import { loginProcess, resetErrorState } from '../../state/session'
import type { AuthRoutes } from '../../types/routes'
import { defaultLoginFormValues, getLoginFormSchema } from '../../utils/formSchemas'
import { PasswordText } from './FormInput'
import { MobileNumberText } from './MobileNumberText'
import { GradientContainer, SubmitButton, TermsConditions, TextLink, ValidationError } from './SignInPage'
import { useSignInForm } from './useSignInForm'

export function Login(_: StackScreenProps<AuthRoutes, 'Login'>) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const { loginUserError } = useSelector(authenticationSelector)
  // The way to the payment or home is being prepared.
  const isSignedIn = !!useSelector(isUserAuthenticated)
  const { form, submit } = useSignInForm(getLoginFormSchema, defaultLoginFormValues, ({ telephone, password }) => {
    dispatch(loginProcess({ telephone, password }))
  })

  useEffect(() => () => void dispatch(resetErrorState()), [dispatch])

  // A customer who must first say where to deliver finds the map above it. Going back would lead to a form that is done.
  const isCovered = !useIsFocused()
  useEffect(() => {
    if (isSignedIn && isCovered && getOpenRoutes().at(-1) !== 'Auth') close('Auth')
  }, [isSignedIn, isCovered])

  return (
    <GradientContainer title={t('loginScreen.signInButton')}>
      <ErrorModal />
      <FormProvider {...form}>
        <MobileNumberText next="password" />
        <PasswordText name="password" inputLabel={t('loginScreen.password')} lastField onDone={submit} />
      </FormProvider>
      <ValidationError error={loginUserError} />
      <SubmitButton buttonText={t('loginScreen.signInButton')} onPress={submit} isBusy={isSignedIn} />
      <TextLink linkTitle={t('loginScreen.needToRegister')} onPress={() => push('Auth', { screen: 'Register' })} />
      <TextLink linkTitle={t('loginScreen.forgotPassword')} onPress={() => push('Auth', { screen: 'Reset' })} />
      <TermsConditions />
    </GradientContainer>
  )
}
