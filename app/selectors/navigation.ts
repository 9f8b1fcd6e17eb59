import type { RootState } from '../state/rootReducer'

export const getSmsOtpFlow = (state: RootState) => state.navigationState.smsOtpFlow
/** What a link asked of the home screen. */
export const getRouteParams = (state: RootState) => state.navigationState.routeParams
