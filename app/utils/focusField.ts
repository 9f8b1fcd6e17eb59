import type { RefObject } from 'react'

/** Moves on to another field of the form, if it is there. */
export const focusField = (field: RefObject<{ focus: () => void } | null>) => field.current?.focus()
