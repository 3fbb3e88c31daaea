const {createHash} = require('node:crypto')
const {getDefaultConfig} = require('expo/metro-config')
const {settings} = require('./scripts/settings.cjs')

Object.assign(process.env, settings)

const config = getDefaultConfig(__dirname)

// Compiled files contain the settings, so other settings need another cache.
config.cacheVersion = createHash('sha256').update(JSON.stringify(settings)).digest('hex')

// Folders that are never bundled; some of them change during a build.
const notBundled = ['dist', 'e2e', 'sandbox', 'test-results', 'android', 'ios', '\\.git']
config.resolver.blockList = [
  config.resolver.blockList,
  new RegExp(`^${__dirname.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')}[\\\\/](?:${notBundled.join('|')})[\\\\/]`),
]
  .flat()
  .filter(Boolean)

// Modules run when they are first used: half of those loaded at the start are for screens that are not open yet.
const {getTransformOptions} = config.transformer
config.transformer.getTransformOptions = async (...args) => {
  const options = await getTransformOptions(...args)
  return {...options, transform: {...options.transform, inlineRequires: true}}
}

// A package with both an ESM and a CommonJS build is bundled twice if some modules import it and others require it.
// @sentry/core must not be: it is large, and has state.
config.resolver.resolveRequest = (context, name, platform) =>
  context.resolveRequest(name === '@sentry/core' ? {...context, isESMImport: true} : context, name, platform)

module.exports = config
