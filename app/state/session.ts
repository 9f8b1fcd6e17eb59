import { createAction, createReducer, isAnyOf } from '@reduxjs/toolkit'
import type { AppStateStatus } from 'react-native'
import type { ApiError } from '../types/failures'
import type { Locale } from '../types/languages'
import type { LoginValues, RegisterValues, User, UserProfile } from '../types/session'
import { createExtendedAction } from './createExtendedAction'

// The app's own life.
export const startupProcess = createAction<{ isRefetch: boolean } | undefined>('STARTUP_PROCESS')
export const appStateChange = createAction<AppStateStatus>('APP_STATE_CHANGE')
export const connectionReturned = createAction('CONNECTION_RETURNED')
export const localeChange = createAction<Locale>('LOCALE_CHANGE')
/** Not a read: asks the customer, and then the phone where it is. */
export const getGeoLocationPermissions = createAction('GET_GEO_LOCATION_PERMISSION')
export const updateDeviceToken = createAction('UPDATE_DEVICE_TOKEN')
/** Endpoint and method stand beside the type, not in a payload: the request runner takes the action itself. */
export const requestApiCall = createExtendedAction(
  'MAKE_API_CALL',
  (endpoint: { method: 'GET' | 'POST' | 'PUT' | 'DELETE'; url: string }) => endpoint,
)

// Signing in, registering, resetting the password.
export const doAuthenticateUserStart = createAction('AUTHENTICATE_USER_START')
export const resetErrorState = createAction('RESET_ERROR_STATE')

export const loginProcess = createAction<LoginValues>('LOGIN_PROCESS')
export const doLoginUserDone = createAction<User>('LOGIN_USER_DONE')
export const doLoginUserError = createAction<ApiError>('LOGIN_USER_ERROR')

export const registerProcess = createExtendedAction(
  'REGISTER_PROCESS',
  (payload: RegisterValues, onSuccess: (isVerified: boolean) => void) => ({ payload, onSuccess }),
)
export const doRegisterUserDone = createAction<User>('REGISTER_USER_DONE')
export const doRegisterUserError = createAction<ApiError>('REGISTER_USER_ERROR')
export const clearRegisterUserToken = createAction('CLEAR_REGISTER_USER_TOKEN')

export const forgotPasswordProcess = createAction<{ telephone: string }>('FORGOT_PASSWORD_PROCESS')
export const doForgotPasswordDone = createAction<boolean>('FORGOT_PASSWORD_DONE')
export const doForgotPasswordError = createAction<ApiError>('FORGOT_PASSWORD_ERROR')

// The customer's record.
/** `rebase` gives what is sent in the end: `payload`, with what another phone has changed since. */
export const updateUserProcess = createExtendedAction(
  'UPDATE_USER_PROCESS',
  (payload: Partial<UserProfile>, onComplete?: () => void, rebase?: (latest: User) => Partial<UserProfile>) => ({
    payload,
    onComplete,
    rebase,
  }),
)
export const updateUserPersonalData = (answer: Partial<UserProfile>) => updateUserProcess(answer)
/** Asks the server for it, where another phone may have changed it. */
export const renewUserProcess = createAction('RENEW_USER_PROCESS')
export const doUpdateUserStart = createAction('UPDATE_USER_START')
export const doUpdateUserDone = createAction<User>('UPDATE_USER_DONE')
/** Without an error it clears the last one. */
export const doUpdateUserError = createAction<ApiError | undefined>('UPDATE_USER_ERROR')
export const smsVerificationDone = createAction('SMS_VERIFICATION_DONE')
export const resetSmsVerification = createAction('RESET_SMS_VERIFICATION')

// The end of a session: the customer's own wish, or the server's refusal of the token.
export const signOut = createAction('SIGNOUT')
export const invalidToken = createAction('INVALID_TOKEN')
export const invalidateSession = createAction('INVALIDATE_SESSION')

export const deleteAccount = createAction('DELETE_ACCOUNT')
export const deleteAccountDone = createAction('DELETE_ACCOUNT_DONE')
export const deleteAccountError = createAction<string[]>('DELETE_ACCOUNT_ERROR')
export const deleteAccountReset = createAction('DELETE_ACCOUNT_RESET')

type Authentication = {
  /** A sign-in, registration or password reset is running. */
  authenticating: boolean
  /** As the server last told. Another phone may change it: `renewUser` reads it anew. */
  authenticatedUserData: User | null
  registerUserError: ApiError | null
  loginUserError: ApiError | null
  /** Of the newest request for a password reset. */
  forgotPasswordEmailSent: boolean
  forgotPasswordError: ApiError | null
  updatingUser: boolean
  updateUserError: ApiError | null
  /** While it is set, registering again changes the customer who has just registered. */
  registerUserToken: string | null
}

const signedOut: Authentication = {
  authenticating: false,
  authenticatedUserData: null,
  registerUserError: null,
  loginUserError: null,
  forgotPasswordEmailSent: false,
  forgotPasswordError: null,
  updatingUser: false,
  updateUserError: null,
  registerUserToken: null,
}

export const authentication = createReducer(signedOut, builder => {
  builder
    .addCase(doAuthenticateUserStart, state => {
      state.authenticating = true
      state.registerUserError = null
      state.loginUserError = null
      state.forgotPasswordEmailSent = false
      state.forgotPasswordError = null
    })
    .addCase(doRegisterUserDone, (state, { payload }) => {
      state.authenticating = false
      state.registerUserError = null
      if (!payload) return
      state.authenticatedUserData = payload
      state.registerUserToken = payload.rememberToken
    })
    .addCase(doRegisterUserError, (state, { payload }) => {
      state.authenticating = false
      state.registerUserError = payload ?? null
    })
    .addCase(doLoginUserDone, (state, { payload }) => {
      state.authenticating = false
      state.loginUserError = null
      if (payload) state.authenticatedUserData = payload
    })
    .addCase(doLoginUserError, (state, { payload }) => {
      state.authenticating = false
      state.loginUserError = payload ?? null
    })
    .addCase(doForgotPasswordDone, (state, { payload }) => {
      state.authenticating = false
      state.loginUserError = null
      if (payload) state.forgotPasswordEmailSent = true
    })
    .addCase(doForgotPasswordError, (state, { payload }) => {
      state.authenticating = false
      state.forgotPasswordError = payload ?? null
    })
    .addCase(doUpdateUserStart, state => {
      state.updatingUser = true
      state.updateUserError = null
    })
    .addCase(doUpdateUserError, (state, { payload }) => {
      state.updatingUser = false
      state.updateUserError = payload ?? null
    })
    .addCase(doUpdateUserDone, (state, { payload }) => {
      state.updatingUser = false
      // Only a sign-in asks for a code. A record that goes on saying so would ask for one at each start.
      const isOtpRequired = !!payload?.isOtpRequired && !!state.authenticatedUserData?.isOtpRequired
      state.authenticatedUserData = payload ? { ...payload, isOtpRequired } : null
    })
    .addCase(smsVerificationDone, ({ authenticatedUserData: user }) => {
      if (!user) return
      user.isVerified = true
      user.isIncomplete = false
      user.isOtpRequired = false
      // Only a changed number waits in `verification`; a confirmed old one stays.
      user.telephone = user.verification?.telephone ?? user.telephone
    })
    .addCase(resetSmsVerification, ({ authenticatedUserData: user }) => {
      if (!user) return
      user.isVerified = false
      user.isIncomplete = true
    })
    .addCase(clearRegisterUserToken, state => {
      state.registerUserToken = null
    })
    .addCase(resetErrorState, state => {
      state.loginUserError = null
      state.registerUserError = null
    })
    .addMatcher(isAnyOf(signOut, invalidateSession), ({ updatingUser, updateUserError, registerUserToken }) => ({
      ...signedOut,
      updatingUser,
      updateUserError,
      registerUserToken,
    }))
})

type AccountState = { isDeleting: boolean; accountDeleted: boolean; errors: string[] }

const keptAccount: AccountState = { isDeleting: false, accountDeleted: false, errors: [] }

export const accountState = createReducer(keptAccount, builder => {
  builder
    .addCase(deleteAccount, state => {
      state.isDeleting = true
    })
    .addCase(deleteAccountError, (state, { payload }) => {
      state.isDeleting = false
      state.errors = payload ?? []
    })
    .addCase(deleteAccountDone, state => {
      state.isDeleting = false
      state.accountDeleted = true
    })
    .addCase(deleteAccountReset, () => keptAccount)
    // A screen that was left before the answer came has never been closed with it.
    .addMatcher(isAnyOf(doLoginUserDone, doRegisterUserDone), () => keptAccount)
})
