import type { User } from '../types/session'

/** A customer who has confirmed the number. */
export const user: User = {
  id: 7,
  firstName: 'Mona',
  lastName: 'Saleh',
  email: 'mona@example.com',
  telephone: '00966512345678',
  preferredLocale: 'ar',
  nationality: null,
  birthdate: null,
  gender: null,
  rememberToken: 'token',
  status: 'COMPLETE',
  isVerified: true,
  isIncomplete: false,
  isOtpRequired: false,
}
