import { createAction, createReducer } from '@reduxjs/toolkit'
import type { Configuration, FeatureFlags } from '../types/configuration'

export const doFetchConfig = createAction('CONFIG_FETCH')
export const doSetConfig = createAction<Configuration>('CONFIG_SET')
export const doFetchFeatureFlags = createAction('FEATURE_FLAGS_FETCH')
export const doSetFeatureFlagsStart = createAction('FEATURE_FLAGS_SET_START')
export const doSetFeatureFlags = createAction<FeatureFlags>('FEATURE_FLAGS_SET')
/** "all", or a category of the menu. */
export const doChangeFilter = createAction<string>('CHANGE_FILTER')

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
