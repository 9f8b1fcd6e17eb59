module.exports = api => {
  const web = api.caller(c => c?.platform === 'web')
  return {
    presets: [['babel-preset-expo', { worklets: false }]],
    plugins: [
      ['react-native-worklets/plugin', web ? { omitNativeOnlyData: true, substituteWebPlatformChecks: true } : {}],
    ],
  }
}
