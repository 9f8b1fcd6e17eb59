import { put, select } from 'typed-redux-saga'
import { apiEndpoints } from '../api/endpoints'
import { makeApiCall } from '../api/makeApiCall'
import { device } from '../platform/device'
import { getAllAppVersions, getIfShouldUpgrade } from '../selectors/versions'
import type { RootState } from '../state/rootReducer'
import { appStateChange } from '../state/session'
import { getAppVersions, setAppVersions, setShouldUpgrade } from '../state/versions'
import { ANDROID_APP, IOS_APP, isVersionBelow } from '../utils/appVersions'
import { handleForegroundEvent } from './foreground'
import { watchLatest, watchLoad } from './watch'

function shouldUpdateApp(state: RootState) {
  const name = device.platform === 'ios' ? IOS_APP : ANDROID_APP
  const minimum = getAllAppVersions(state).find(({ appName }) => appName === name)?.minimum
  return isVersionBelow(device.readableVersion, minimum)
}

function* handleVersionCheck() {
  const answer = yield* makeApiCall(apiEndpoints.appVersions)
  const versions = Array.isArray(answer) ? answer : []
  yield* put(setAppVersions(versions))
  // A newer app that the server has demanded meanwhile stays demanded.
  if (versions.length === 0 || (yield* select(getIfShouldUpgrade))) return
  yield* put(setShouldUpgrade(yield* select(shouldUpdateApp)))
}

function* foregroundVersionCheck() {
  if (!(yield* select(shouldUpdateApp))) yield* handleVersionCheck()
}

export function* versionWorkflow() {
  yield* watchLoad(getAppVersions, handleVersionCheck)
  yield* watchLatest(appStateChange, handleForegroundEvent(foregroundVersionCheck))
}
