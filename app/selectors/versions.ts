import type { RootState } from '../state/rootReducer'

export const getAllAppVersions = (state: RootState) => state.versionState.appVersions
/** From then on the app sends nothing and asks for its new version. */
export const getIfShouldUpgrade = (state: RootState) => state.versionState.shouldUpgrade
