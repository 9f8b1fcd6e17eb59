import type { RootState } from '../state/rootReducer'

/** The record of the last failed request. */
export const errorsSelector = ({ errors }: RootState) => (Array.isArray(errors) ? null : errors)

/** Messages that were saved without one. */
export const getErrorMessages = ({ errors }: RootState) => (Array.isArray(errors) ? errors : undefined)
