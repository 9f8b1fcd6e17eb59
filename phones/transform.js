const { createTransformer } = require('babel-jest').default

/** Jest reads all code anew for each phone, size and language; only the system makes a difference to it. */
module.exports = {
  createTransformer(options) {
    const babel = createTransformer(options)
    const getCacheKey = (text, path, given) => babel.getCacheKey(text, path, { ...given, configString: '' })
    return { ...babel, getCacheKey }
  },
}
