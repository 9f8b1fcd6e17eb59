import { configState, doChangeFilter, doSetConfig, doSetFeatureFlags } from './configuration'

test("the customer's flags lie over those of the configuration until it comes again", () => {
  const configured = [
    doChangeFilter('burgers'),
    doSetConfig({ featureFlags: { groupOrders: true, enableNationalDayCampaign: true } }),
  ].reduce(configState, configState.getInitialState())
  expect(configured).toEqual({
    config: { featureFlags: { groupOrders: true, enableNationalDayCampaign: true } },
    selectedFilter: 'burgers',
  })

  const personal = configState(configured, doSetFeatureFlags({ groupOrders: false }))
  expect(personal.config).toEqual({
    featureFlags: { groupOrders: false, enableNationalDayCampaign: true },
    featureFlagsLoading: false,
  })
  expect(configState(personal, doSetConfig({ featureFlags: {} })).config).toEqual({ featureFlags: {} })
})

test('flags can arrive before any configuration', () => {
  expect(configState({ config: {} }, doSetFeatureFlags({ groupOrders: true })).config.featureFlags).toEqual({
    groupOrders: true,
  })
})
