import { createAction, createReducer } from '@reduxjs/toolkit'
import type { AppVersionInfo, AreaAlert, Configuration, FeatureFlags } from '../types/configuration'
import type { Coordinates } from '../types/location'

export const doFetchConfig = createAction('CONFIG_FETCH')
export const doSetConfig = createAction<Configuration>('CONFIG_SET')
export const doFetchFeatureFlags = createAction('FEATURE_FLAGS_FETCH')
export const doSetFeatureFlagsStart = createAction('FEATURE_FLAGS_SET_START')
export const doSetFeatureFlags = createAction<FeatureFlags>('FEATURE_FLAGS_SET')
/** "all", or a category of the menu. */
export const doChangeFilter = createAction<string>('CHANGE_FILTER')

/** Not a read: asks the server for them. */
export const getAppVersions = createAction('GET_APP_VERSIONS')
export const setAppVersions = createAction<AppVersionInfo[]>('SET_APP_VERSIONS')
export const setShouldUpgrade = createAction<boolean>('SET_SHOULD_UPGRADE')

/** Not a read: asks the server for them. Without a point: for the place where the phone is. */
export const getAreaAlerts = createAction<Coordinates | undefined>('GET_AREA_ALERTS')
export const setAreaAlerts = createAction<AreaAlert[]>('SET_AREA_ALERTS')

type ConfigState = { config: Configuration; selectedFilter?: string }

/** What holds until the server has answered for the first time. */
const initial: ConfigState = {
  config: {
    featureFlags: {},
    featureFlagsLoading: true,
    adminConfiguration: {
      orderBasketTotal: 200000,
      mapViewUpdateFrequency: 0,
      itemCustomizationsCountries: [],
      customerDistanceFromBranchMeters: 0,
      cancellationWindowSeconds: 120,
    },
    itemsFilters: [],
    nutritionalInformationTranslations: {},
  },
}

export const configState = createReducer(initial, builder => {
  builder
    .addCase(doSetConfig, (state, { payload }) => {
      state.config = payload ?? {}
    })
    .addCase(doSetFeatureFlagsStart, ({ config }) => {
      config.featureFlagsLoading = true
    })
    .addCase(doSetFeatureFlags, ({ config }, { payload }) => {
      config.featureFlags = { ...config.featureFlags, ...payload }
      config.featureFlagsLoading = false
    })
    .addCase(doChangeFilter, (state, { payload }) => {
      state.selectedFilter = payload
    })
})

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

export const areaAlertsState = createReducer<{ alerts: AreaAlert[] }>({ alerts: [] }, builder => {
  builder.addCase(setAreaAlerts, (state, { payload }) => {
    state.alerts = payload ?? []
  })
})
