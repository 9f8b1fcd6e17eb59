import { createAction, createReducer } from '@reduxjs/toolkit'
import type { AppVersionInfo } from '../types/versions'

/** Not a read: asks the server for them. */
export const getAppVersions = createAction('GET_APP_VERSIONS')
export const setAppVersions = createAction<AppVersionInfo[]>('SET_APP_VERSIONS')
export const setShouldUpgrade = createAction<boolean>('SET_SHOULD_UPGRADE')

type VersionState = { appVersions: AppVersionInfo[]; shouldUpgrade: boolean }

export const versionState = createReducer<VersionState>({ appVersions: [], shouldUpgrade: false }, builder => {
  builder
    .addCase(setAppVersions, (state, { payload }) => {
      state.appVersions = payload ?? []
    })
    .addCase(setShouldUpgrade, (state, { payload }) => {
      state.shouldUpgrade = payload ?? false
    })
})
