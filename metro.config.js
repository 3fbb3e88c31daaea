const {createHash} = require('node:crypto')
const {getDefaultConfig} = require('expo/metro-config')
const {settings} = require('./scripts/settings.cjs')

Object.assign(process.env, settings)

const config = getDefaultConfig(__dirname)

// Compiled files hold the values, so other values need other files.
config.cacheVersion = createHash('sha256').update(JSON.stringify(settings)).digest('hex')

// Folders that no bundle takes from; some of them change while a bundle is made.
const notBundled = ['dist', 'e2e', 'sandbox', 'test-results', 'android', 'ios', '\\.git']
config.resolver.blockList = [
  config.resolver.blockList,
  new RegExp(`^${__dirname.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')}[\\\\/](?:${notBundled.join('|')})[\\\\/]`),
].flat().filter(Boolean)

module.exports = config
