import {AndroidConfig, type ConfigPlugin, withAndroidManifest, withPodfile} from 'expo/config-plugins'
import type {ExpoConfig} from 'expo/config'
import {version} from './package.json'

const setting = (name: string): string => process.env[name] ?? ''
const scheme = setting('URL_SCHEMES') || 'vakopro'
/** By which AlipayHK opens the iPhone app again; its answers are no links. */
const alipayScheme = `${scheme}alipayhk`
const backEnd = setting('API_URL') || 'http://localhost:8080'
/** The sandbox on this machine speaks plain http; a build for the stores never does. */
const allowsHttp = backEnd.startsWith('http:')
const isRelease = setting('CURRENT_ENV') === 'release'

const texts = {
  zh: {
    camera: '用於拍攝照片和影片，加到你的報價、訊息和個人檔案，以及掃描客戶的兌換碼。',
    photos: '用於選擇照片和影片，加到你的報價、訊息和個人檔案。',
    microphone: '用於在對話中錄製語音訊息。',
    tracking: '用於了解宣傳成效，並改善為你提供的內容。',
    location: '用於按距離排列評價。',
  },
  en: {
    camera: 'Takes photos and videos for your quotes, messages and profile, and scans customers’ redemption codes.',
    photos: 'Chooses photos and videos for your quotes, messages and profile.',
    microphone: 'Records voice messages in your conversations.',
    tracking: 'Shows which promotions work, to improve what we offer you.',
    location: 'Sorts reviews by their distance from you.',
  },
}
// The phone's place is of use only beside a map.
const iphoneHasMaps = setting('GOOGLE_SERVICE_API_KEY_IOS') !== ''
const androidHasMaps = setting('GOOGLE_SERVICE_API_KEY_ANDROID') !== ''

const permissionTexts = (language: keyof typeof texts) => ({
  NSCameraUsageDescription: texts[language].camera,
  NSPhotoLibraryUsageDescription: texts[language].photos,
  NSMicrophoneUsageDescription: texts[language].microphone,
  NSUserTrackingUsageDescription: texts[language].tracking,
  ...(iphoneHasMaps && {NSLocationWhenInUseUsageDescription: texts[language].location}),
})

type Plugin = string | [string, unknown] | ConfigPlugin
const when = (isWanted: unknown, ...plugins: Plugin[]): Plugin[] => (isWanted ? plugins : [])

const firebaseAndroid = setting('FIREBASE_FILE_ANDROID')
const firebaseIos = setting('FIREBASE_FILE_IOS')
/** Links to the maker's own pages open the app. */
const makerHosts = (setting('MAKER_WEB_ORIGINS') || setting('MAKER_WEB_HOST'))
  .split(',')
  .filter(origin => origin.trim().startsWith('https:'))
  .map(origin => new URL(origin.trim()).hostname)
const hasPush = setting('ONE_SIGNAL_APP_ID') !== ''

const beforePods = `# An older one leaves parts of the app out, and says nothing.
raise "CocoaPods runs under Ruby #{RUBY_VERSION}; it needs 2.7 or newer." if Gem::Version.new(RUBY_VERSION) < Gem::Version.new('2.7')

# Packages of its own would end up in the app once for each of Firebase's kits.
$RNFirebaseDisableSPM = true

`
const afterPods = `
    # AlipayHK's kit keeps the whole app from the simulators of Macs without Intel.
    installer.aggregate_targets.each do |target|
      target.xcconfigs.each do |name, settings|
        settings.attributes.delete('EXCLUDED_ARCHS[sdk=iphonesimulator*]')
        settings.save_as(target.xcconfig_path(name))
      end
    end
`

const withOwnPodfile: ConfigPlugin = config =>
  withPodfile(config, podfile => {
    const {modResults} = podfile
    modResults.contents =
      beforePods + modResults.contents.replace(/post_install do \|installer\|$/m, hook => hook + afterPods)
    return podfile
  })

/** Where two of Android's kits claim the same, the app has to say which one holds. */
const withSettledClaims: ConfigPlugin = config =>
  withAndroidManifest(config, manifest => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(manifest.modResults)
    Object.assign(application, {
      // Facebook's kit and Firebase each name a file for the ad services.
      property: [
        {
          $: {
            'android:name': 'android.adservices.AD_SERVICES_CONFIG',
            'android:resource': '@xml/ad_services_config',
            'tools:replace': 'android:resource',
          },
        },
      ],
      // The card service's exports, which nobody uses here, have the address by which web pages get photos from the camera.
      provider: [{$: {'android:name': 'com.reactnativestripesdk.StripeFileProvider', 'tools:node': 'remove'}}],
    })
    return manifest
  })

const facebookId = setting('FACEBOOK_APP_ID')
const facebookToken = setting('FACEBOOK_CLIENT_TOKEN')
if (facebookId && !facebookToken)
  throw new Error('FACEBOOK_APP_ID needs FACEBOOK_CLIENT_TOKEN beside it: without, its kit stops the app')

const plugins: Plugin[] = [
  withOwnPodfile,
  withSettledClaims,
  [
    'expo-build-properties',
    {
      android: {
        usesCleartextTraffic: allowsHttp,
        // Android lets an app ask only about apps that it names.
        manifestQueries: {
          package: ['com.whatsapp', 'jp.naver.line.android', 'com.facebook.katana'],
          intent: [
            {action: 'VIEW', data: {scheme: 'whatsapp'}},
            {action: 'VIEW', data: {scheme: 'market'}},
            {action: 'DIAL', data: {scheme: 'tel'}},
            {action: 'SENDTO', data: {scheme: 'mailto'}},
            {action: 'SENDTO', data: {scheme: 'sms'}},
          ],
        },
      },
      ios: {
        useFrameworks: 'static',
        forceStaticLinking: ['RNFBApp', 'RNFBAnalytics', 'RNFBCrashlytics'],
        // iOS 27 starts an app that Xcode 27 built only with scenes.
        enableSceneSupport: true,
        // From 18.0.2 on it lacks what its React Native half calls.
        extraPods: [{name: 'FBSDKCoreKit', version: '18.0.1'}],
      },
    },
  ],
  ['expo-splash-screen', {image: './assets/splash.png', imageWidth: 189, backgroundColor: '#2CB5BA'}],
  [
    'expo-image-picker',
    {
      cameraPermission: texts.zh.camera,
      photosPermission: texts.zh.photos,
      microphonePermission: texts.zh.microphone,
    },
  ],
  ['expo-audio', {microphonePermission: texts.zh.microphone, enableBackgroundPlayback: false}],
  // Never while the app is out of sight.
  [
    'expo-location',
    {
      locationWhenInUsePermission: iphoneHasMaps && texts.zh.location,
      locationAlwaysPermission: false,
      locationAlwaysAndWhenInUsePermission: false,
      motionUsagePermission: false,
    },
  ],
  ['expo-tracking-transparency', {userTrackingPermission: texts.zh.tracking}],
  ['expo-screen-orientation', {initialOrientation: 'PORTRAIT_UP'}],
  ['expo-secure-store', {faceIDPermission: false}],
  [
    'expo-font',
    {
      android: {
        fonts: [
          {
            fontFamily: 'Noto_Sans_TC',
            fontDefinitions: [400, 500, 600].map(weight => ({path: `./assets/fonts/NotoSansTC-${weight}.ttf`, weight})),
          },
        ],
      },
    },
  ],
  'expo-localization',
  'expo-video',
  'expo-status-bar',
  'expo-apple-authentication',
  ...when(firebaseAndroid || firebaseIos, '@react-native-firebase/app', '@react-native-firebase/crashlytics'),
  ...when(facebookId, [
    'react-native-fbsdk-next',
    {
      appID: facebookId,
      clientToken: facebookToken,
      displayName: 'Vako',
      scheme: `fb${facebookId}`,
      isAutoInitEnabled: false,
      iosUserTrackingPermission: texts.zh.tracking,
    },
  ]),
  ...when(setting('GOOGLE_IOS_CLIENT_ID'), [
    '@react-native-google-signin/google-signin',
    {
      // The id read backwards, by its parts.
      iosUrlScheme: setting('GOOGLE_IOS_CLIENT_ID').split('.').reverse().join('.'),
    },
  ]),
  ...when(setting('APPLE_PAY_MERCHANT_ID'), [
    '@stripe/stripe-react-native',
    {merchantIdentifier: setting('APPLE_PAY_MERCHANT_ID')},
  ]),
  ...when(setting('LINE_CHANNEL_ID'), '@xmartlabs/react-native-line'),
]

const config: ExpoConfig = {
  name: 'Vako Pro',
  slug: 'vako-pro',
  scheme,
  version,
  platforms: ['android', 'ios'],
  // Sizes are read once at start. Viewers ask for more when they open.
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  icon: './assets/icon.png',
  locales: {
    'zh-Hant': {ios: {CFBundleDisplayName: 'Vako專家版', ...permissionTexts('zh')}, android: {app_name: 'Vako專家版'}},
    en: {ios: {CFBundleDisplayName: 'Vako Pro', ...permissionTexts('en')}, android: {app_name: 'Vako Pro'}},
  },
  android: {
    package: 'com.vako.pro',
    versionCode: Number(setting('BUILD_NUMBER')) || 1,
    adaptiveIcon: {foregroundImage: './assets/adaptive-icon.png', backgroundColor: '#2CB5BA'},
    softwareKeyboardLayoutMode: 'resize',
    allowBackup: false,
    permissions: ['CAMERA', 'RECORD_AUDIO', 'READ_MEDIA_IMAGES', 'READ_MEDIA_VIDEO', 'POST_NOTIFICATIONS', 'VIBRATE'],
    // Named by the project's template for developers' menus.
    blockedPermissions: [
      'SYSTEM_ALERT_WINDOW',
      // Named by the location kit itself.
      ...(androidHasMaps ? [] : ['ACCESS_COARSE_LOCATION', 'ACCESS_FINE_LOCATION']),
    ],
    ...(makerHosts.length > 0 && {
      intentFilters: [
        {
          action: 'VIEW',
          autoVerify: true,
          category: ['BROWSABLE', 'DEFAULT'],
          data: makerHosts.map(host => ({scheme: 'https', host})),
        },
      ],
    }),
    ...(firebaseAndroid && {googleServicesFile: firebaseAndroid}),
  },
  ios: {
    bundleIdentifier: 'com.vako.pro',
    scheme: alipayScheme,
    buildNumber: setting('BUILD_NUMBER') || '1',
    supportsTablet: false,
    usesAppleSignIn: true,
    ...(makerHosts.length > 0 && {associatedDomains: makerHosts.map(host => `applinks:${host}`)}),
    infoPlist: {
      CFBundleAllowMixedLocalizations: true,
      LSApplicationQueriesSchemes: [
        'whatsapp',
        'line',
        'fbapi',
        'alipayhk',
        'alipays',
        'itms-apps',
        'tel',
        'mailto',
        'sms',
      ],
      AlipayHkScheme: alipayScheme,
      NSAppTransportSecurity: {NSAllowsArbitraryLoads: false, NSAllowsLocalNetworking: allowsHttp || !isRelease},
      ...(hasPush && {UIBackgroundModes: ['remote-notification']}),
    },
    // Xcode puts "production" in its place when it exports for the store.
    ...(hasPush && {entitlements: {'aps-environment': 'development'}}),
    ...(firebaseIos && {googleServicesFile: firebaseIos}),
  },
  // Without an address for updates, and the certificate by which the app knows its makers', it runs what it was built
  // with. It sets the channel itself, by each phone's key.
  updates:
    setting('UPDATES_URL') && setting('UPDATES_CERTIFICATE')
      ? {
          url: setting('UPDATES_URL'),
          codeSigningCertificate: setting('UPDATES_CERTIFICATE'),
          codeSigningMetadata: {keyid: 'main', alg: 'rsa-v1_5-sha256'},
          checkAutomatically: 'NEVER',
          requestHeaders: {'expo-channel-name': 'main'},
        }
      : {enabled: false},
  runtimeVersion: {policy: 'appVersion'},
  plugins: plugins as ExpoConfig['plugins'],
}

export default config
