const { dirname } = require('node:path')
const { getDefaultConfig } = require('expo/metro-config')

// The bundler as it comes: what we teach it is to the real app's credit.
module.exports = getDefaultConfig(dirname(dirname(__dirname)))
