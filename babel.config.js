/** Tests have all files at hand; their runner can't load one by `import()`. */
const loadAtOnce = ({ template }) => ({
  visitor: {
    Import({ parentPath: call }) {
      call.replaceWith(template.expression.ast`Promise.resolve().then(() => require(${call.node.arguments[0]}))`)
    },
  },
})

module.exports = api => {
  const web = api.caller(c => c?.platform === 'web')
  return {
    presets: [['babel-preset-expo', { worklets: false }]],
    plugins: [
      ...(api.env('test') ? [loadAtOnce] : []),
      ['react-native-worklets/plugin', web ? { omitNativeOnlyData: true, substituteWebPlatformChecks: true } : {}],
    ],
  }
}
