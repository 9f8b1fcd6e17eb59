import { user } from '../testing/session'
import {
  accountState,
  authentication,
  deleteAccount,
  deleteAccountDone,
  deleteAccountError,
  deleteAccountReset,
  doAuthenticateUserStart,
  doLoginUserDone,
  doRegisterUserDone,
  doUpdateUserDone,
  doUpdateUserError,
  invalidateSession,
  resetSmsVerification,
  signOut,
  smsVerificationDone,
} from './session'

const unverified = { ...user, isVerified: false, isIncomplete: true, isOtpRequired: true }
const refused = { error: 'refused' }

const initial = authentication.getInitialState()
type State = Partial<typeof initial>

test.each<[string, State, Parameters<typeof authentication>[1], State]>([
  [
    'a new attempt clears what the last one had said',
    { loginUserError: refused, registerUserError: refused, forgotPasswordError: refused, updateUserError: refused },
    doAuthenticateUserStart(),
    { authenticating: true, updateUserError: refused },
  ],
  [
    'a registration keeps its token for a second one',
    { authenticating: true },
    doRegisterUserDone(user),
    { authenticatedUserData: user, registerUserToken: 'token' },
  ],
  [
    'a registration without an answer only ends',
    { authenticating: true, registerUserError: refused, registerUserToken: 'earlier' },
    { type: doRegisterUserDone.type },
    { registerUserToken: 'earlier' },
  ],
  [
    'a profile change replaces the customer whole',
    { updatingUser: true, authenticatedUserData: { ...user, verification: { telephone: '1' } } },
    doUpdateUserDone(user),
    { authenticatedUserData: user },
  ],
  [
    'a record that goes on asking for the code of a sign-in asks nobody who has given it',
    { authenticatedUserData: user },
    doUpdateUserDone({ ...user, isOtpRequired: true }),
    { authenticatedUserData: user },
  ],
  ['the account form clears its error', { updateUserError: refused }, doUpdateUserError(), {}],
  [
    'the code confirms the new number',
    { authenticatedUserData: { ...unverified, verification: { telephone: '00966599999999' } } },
    smsVerificationDone(),
    { authenticatedUserData: { ...user, telephone: '00966599999999', verification: { telephone: '00966599999999' } } },
  ],
  [
    'the code confirms an unchanged number',
    { authenticatedUserData: unverified },
    smsVerificationDone(),
    { authenticatedUserData: user },
  ],
  ['a code after the end of the session', {}, smsVerificationDone(), {}],
  ['a refused basket after the end of the session', {}, resetSmsVerification(), {}],
])('%s', (_, before, action, after) => {
  expect(authentication({ ...initial, ...before }, action)).toEqual({ ...initial, ...after })
})

test.each([signOut(), invalidateSession()])('$type takes the customer and the errors, not what still runs', end => {
  const running = { updatingUser: true, updateUserError: refused, registerUserToken: 'token' }
  const state = {
    ...running,
    authenticating: true,
    authenticatedUserData: user,
    loginUserError: refused,
    registerUserError: refused,
    forgotPasswordError: refused,
    forgotPasswordEmailSent: true,
  }
  expect(authentication(state, end)).toEqual({ ...initial, ...running })
})

test('leaving the deletion screen forgets the failed deletion', () => {
  const failed = [deleteAccount(), deleteAccountError(['open order'])].reduce(
    accountState,
    accountState.getInitialState(),
  )
  expect(failed).toEqual({ isDeleting: false, accountDeleted: false, errors: ['open order'] })
  expect(accountState(failed, deleteAccountReset()).errors).toEqual([])
})

test.each([doLoginUserDone, doRegisterUserDone])(
  '%s: the next customer reads nothing of a deleted account',
  signInDone => {
    const deleted = accountState(undefined, deleteAccountDone())
    expect(accountState(deleted, signInDone(user))).toEqual(accountState.getInitialState())
  },
)
