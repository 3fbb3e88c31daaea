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
]
  .flat()
  .filter(Boolean)

// A module runs when it is first used: half of those that a start loads are for screens that nobody has opened yet.
const {getTransformOptions} = config.transformer
config.transformer.getTransformOptions = async (...args) => {
  const options = await getTransformOptions(...args)
  return {...options, transform: {...options.transform, inlineRequires: true}}
}

// Packages for two kinds of module then get asked for both. This one, large and with a state of its own, may come once only.
config.resolver.resolveRequest = (context, name, platform) =>
  context.resolveRequest(name === '@sentry/core' ? {...context, isESMImport: true} : context, name, platform)

module.exports = config
