/** Whose services a phone has: Google's also when it has both, "NONE" on an iPhone. */
export type MobileServiceType = 'GMS' | 'HMS' | 'NONE'
