import type { Locale } from './languages'

/** The customer as the server answers sign-in, registration and profile changes. */
export type User = {
  id: number
  firstName: string
  lastName: string
  email: string
  /** "00", the calling code and the number. */
  telephone: string
  /** Null until the customer has chosen: then the phone's counts. */
  preferredLocale: Locale | null
  nationality: string | null
  birthdate: string | null
  /** 1 male, 2 female. */
  gender: 1 | 2 | null
  /** The session token: present exactly while the customer is signed in. */
  rememberToken: string
  status: 'COMPLETE' | 'UNVERIFIED' | 'INCOMPLETE' | 'TELEPHONE_CHANGED'
  isVerified: boolean
  isIncomplete: boolean
  isOtpRequired: boolean
  /** The new number that waits for its one-time code. */
  verification?: { telephone: string } | null
}

/** `telephone` comes back exactly as the app wrote it. */
export type SmsVerification = { telephone: string; remainingAttempts: number }

export type SmsOtpFlow = 'account' | 'checkout' | 'home' | 'register'

/** What the customer can change about themselves. */
export type UserProfile = Pick<
  User,
  'firstName' | 'lastName' | 'email' | 'telephone' | 'preferredLocale' | 'nationality' | 'birthdate' | 'gender'
>

export type LoginValues = { telephone: string; password: string }

export type RegisterValues = LoginValues &
  Pick<User, 'firstName' | 'email'> &
  Partial<Pick<User, 'lastName'>> & { preferredLocale?: Locale }
