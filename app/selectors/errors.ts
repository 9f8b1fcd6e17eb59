import type { RootState } from '../state/rootReducer'

export const errorsSelector = (state: RootState) => state.errors
