const {createHash} = require('node:crypto')
const {getDefaultConfig} = require('expo/metro-config')
const {version} = require('./package.json')

// The names under which people set up a build. The bundler puts in only values whose name has its prefix.
const settings = [
  'API_URL', 'CMS_URL', 'CHAT_URL', 'EVENT_URL', 'WEB_SOCKETS_URL', 'APP_NAME', 'APP_TYPE', 'CURRENT_ENV', 'URL_SCHEMES',
  'SENTRY_DSN', 'ONE_SIGNAL_APP_ID', 'MP_KEY', 'CODEPUSH_ANDROID_KEY', 'CODEPUSH_IOS_KEY', 'STRIPE_KEY',
  'RECAPTCHA_CLIENT_KEY', 'GOOGLE_SERVICE_API_KEY_ANDROID', 'GOOGLE_SERVICE_API_KEY_IOS',
  'FACEBOOK_APP_ID', 'GOOGLE_WEB_CLIENT_ID', 'LINE_CHANNEL_ID',
  'MAKER_WEB_HOST', 'MAKER_WEB_ORIGINS', 'IMAGE_HOST_MARKER', 'SUPPORT_PHONE', 'SUPPORT_EMAIL',
]
for (const name of settings) if (process.env[name]) process.env[`EXPO_PUBLIC_${name}`] = process.env[name]
process.env.EXPO_PUBLIC_APP_VERSION = version

const config = getDefaultConfig(__dirname)

// Compiled files hold the values, so other values need other files.
const values = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_')).sort()
config.cacheVersion = createHash('sha256').update(JSON.stringify(values)).digest('hex')

// The page of all controls takes the app's place in a build of its own (`npm run gallery`).
const isGallery = Boolean(process.env.GALLERY)
if (isGallery) {
  config.resolver.resolveRequest = (context, name, platform) =>
    name === '@/core/app/AppContainer'
      ? {type: 'sourceFile', filePath: `${__dirname}/e2e/gallery/index.tsx`}
      : context.resolveRequest(context, name, platform)
}

// Folders that no bundle takes from; some of them change while a bundle is made.
const notBundled = ['dist', 'sandbox', 'scripts', 'test-results', 'android', 'ios', '\\.git', ...(isGallery ? [] : ['e2e'])]
config.resolver.blockList = [
  config.resolver.blockList,
  new RegExp(`^${__dirname.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')}[\\\\/](?:${notBundled.join('|')})[\\\\/]`),
].flat().filter(Boolean)

module.exports = config
