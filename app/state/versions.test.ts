import { setShouldUpgrade, versionState } from './versions'

test('a version check with the old result tells nobody', () => {
  const state = versionState.getInitialState()
  expect(versionState(state, setShouldUpgrade(false))).toBe(state)
  expect(versionState(state, setShouldUpgrade(true)).shouldUpgrade).toBe(true)
})
