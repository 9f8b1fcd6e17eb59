const { createTransformer } = require('babel-jest').default

/** A module runs when it is first used, as in the phones' bundles. The toolkit's own are written only while they are compiled. */
const lazy = {
  exclude: [/node_modules\/@?react-native\//, /NativeComponent/],
  plugins: [['@babel/plugin-transform-modules-commonjs', { lazy: () => true }]],
}

/** Jest reads all code anew for each phone, size and language; only the system makes a difference to it. */
module.exports = {
  createTransformer({ isLazy, ...options }) {
    const babel = createTransformer({ ...options, overrides: isLazy ? [lazy] : [] })
    const getCacheKey = (text, path, given) => babel.getCacheKey(text, path, { ...given, configString: '' })
    return { ...babel, getCacheKey }
  },
}
