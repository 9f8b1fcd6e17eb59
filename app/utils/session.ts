import type { TextKey } from '../i18n/translate'
import type { ApiError } from '../types/failures'
import type { SmsOtpFlow, User } from '../types/session'
import { isAccountFailure } from './failures'

/** Where the screen of the one-time code leads, back or onwards. */
export const SMS_SECURE_NAVIGATION_FLOWS = {
  account: 'account',
  checkout: 'checkout',
  home: 'home',
  register: 'register',
} as const satisfies Record<SmsOtpFlow, SmsOtpFlow>

export const USER_STATUS = {
  UNVERIFIED: 'UNVERIFIED',
  INCOMPLETE: 'INCOMPLETE',
  COMPLETE: 'COMPLETE',
  TELEPHONE_CHANGED: 'TELEPHONE_CHANGED',
} as const satisfies Record<User['status'], User['status']>

export const GENDER_OPTIONS = [
  { id: 1, label: 'accountScreen.male' },
  { id: 2, label: 'accountScreen.female' },
] as const satisfies { id: User['gender']; label: TextKey }[]

/** Stored as the customer, anything else would end the session: it lacks the token. */
export const isUser = (answer: User | ApiError | undefined): answer is User =>
  !!answer && !isAccountFailure(answer) && !!answer.rememberToken
