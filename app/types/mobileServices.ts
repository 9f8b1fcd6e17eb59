/** The maker of the phone's services: Google also where both have theirs, "NONE" on an iPhone. */
export type MobileServiceType = 'GMS' | 'HMS' | 'NONE'
