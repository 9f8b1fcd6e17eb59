const { resolve } = require('node:path')
const { getDefaultConfig } = require('expo/metro-config')

// The bundler as it comes: what we teach it is to the real app's credit. The packages stand with that one.
const config = getDefaultConfig(__dirname)
config.watchFolders = [resolve(__dirname, '../../node_modules')]
module.exports = config
