import {AndroidConfig, type ConfigPlugin, withAndroidManifest, withPodfile} from 'expo/config-plugins'
import type {ExpoConfig} from 'expo/config'
import {version} from './package.json'

const setting = (name: string): string => process.env[name] ?? ''
const scheme = setting('URL_SCHEMES') || 'vakopro'
/** URL scheme with which AlipayHK returns to the iPhone app; separate, since its replies are not links. */
const alipayScheme = `${scheme}alipayhk`
const backEnd = setting('API_URL') || 'http://localhost:8080'
/** Plain http is only for the sandbox on this machine: a build for the stores has an https `API_URL`. */
const allowsHttp = backEnd.startsWith('http:')
const isRelease = setting('CURRENT_ENV') === 'release'

/** The defaults of these are placeholders: people would even be told to transfer money to an example account. */
const missing = [
  'API_URL',
  'BUILD_NUMBER',
  'SUPPORT_PHONE',
  'SUPPORT_EMAIL',
  'HOME_CARE_WHATSAPP',
  'TRANSFER_BANK_NAME',
  'TRANSFER_BANK_ACCOUNT',
  'TRANSFER_BANK_HOLDER',
].filter(name => !setting(name))
if (isRelease && missing.length > 0) throw new Error(`A release build also needs: ${missing.join(', ')}`)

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
// Only builds with a key for the maps service may request the phone's location.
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
const pluginsIf = (condition: unknown, ...plugins: Plugin[]): Plugin[] => (condition ? plugins : [])

const firebaseAndroid = setting('FIREBASE_FILE_ANDROID')
const firebaseIos = setting('FIREBASE_FILE_IOS')
/** Hosts of the company's web site; links to them open the app. */
const makerHosts = (setting('MAKER_WEB_ORIGINS') || setting('MAKER_WEB_HOST'))
  .split(',')
  .filter(origin => origin.trim().startsWith('https:'))
  .map(origin => new URL(origin.trim()).hostname)
const hasPush = setting('ONE_SIGNAL_APP_ID') !== ''

const beforePods = `# Under an older Ruby, CocoaPods leaves out parts of the app without an error.
raise "CocoaPods runs under Ruby #{RUBY_VERSION}; it needs 2.7 or newer." if Gem::Version.new(RUBY_VERSION) < Gem::Version.new('2.7')

# Swift packages would end up in the app once for each Firebase SDK.
$RNFirebaseDisableSPM = true

`
const afterPods = `
    # AlipayHK's SDK would keep the whole app from running in the simulator on Macs with Apple silicon.
    installer.aggregate_targets.each do |target|
      target.xcconfigs.each do |name, settings|
        settings.attributes.delete('EXCLUDED_ARCHS[sdk=iphonesimulator*]')
        settings.save_as(target.xcconfig_path(name))
      end
    end
`

const withPatchedPodfile: ConfigPlugin = config =>
  withPodfile(config, podfile => {
    const {modResults} = podfile
    modResults.contents =
      beforePods + modResults.contents.replace(/post_install do \|installer\|$/m, hook => hook + afterPods)
    return podfile
  })

/** Resolves conflicts between the Android manifests of the SDKs. */
const withoutManifestConflicts: ConfigPlugin = config =>
  withAndroidManifest(config, manifest => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(manifest.modResults)
    Object.assign(application, {
      // The Facebook SDK and Firebase both set the configuration file for ad services.
      property: [
        {
          $: {
            'android:name': 'android.adservices.AD_SERVICES_CONFIG',
            'android:resource': '@xml/ad_services_config',
            'tools:replace': 'android:resource',
          },
        },
      ],
      // Stripe's file provider, which the app does not need, has the same authority as that of the web view.
      provider: [{$: {'android:name': 'com.reactnativestripesdk.StripeFileProvider', 'tools:node': 'remove'}}],
    })
    return manifest
  })

const facebookId = setting('FACEBOOK_APP_ID')
const facebookToken = setting('FACEBOOK_CLIENT_TOKEN')
if (facebookId && !facebookToken)
  throw new Error('FACEBOOK_APP_ID needs FACEBOOK_CLIENT_TOKEN: without it, the SDK crashes the app')

const plugins: Plugin[] = [
  withPatchedPodfile,
  withoutManifestConflicts,
  [
    'expo-build-properties',
    {
      android: {
        usesCleartextTraffic: allowsHttp,
        // On Android an app can only detect other apps that it declares here.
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
        // An app built with Xcode 27 only starts on iOS 27 if it supports scenes.
        enableSceneSupport: true,
        // From 18.0.2 on, the SDK lacks functions that its React Native package calls.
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
  // The app only reads the location while it is in use.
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
  ...pluginsIf(firebaseAndroid || firebaseIos, '@react-native-firebase/app', '@react-native-firebase/crashlytics'),
  ...pluginsIf(facebookId, [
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
  ...pluginsIf(setting('GOOGLE_IOS_CLIENT_ID'), [
    '@react-native-google-signin/google-signin',
    {
      // The client id with its dot-separated parts in reverse order.
      iosUrlScheme: setting('GOOGLE_IOS_CLIENT_ID').split('.').reverse().join('.'),
    },
  ]),
  ...pluginsIf(setting('APPLE_PAY_MERCHANT_ID'), [
    '@stripe/stripe-react-native',
    {merchantIdentifier: setting('APPLE_PAY_MERCHANT_ID')},
  ]),
  ...pluginsIf(setting('LINE_CHANNEL_ID'), '@xmartlabs/react-native-line'),
]

const config: ExpoConfig = {
  name: 'Vako Pro',
  slug: 'vako-pro',
  scheme,
  version,
  platforms: ['android', 'ios'],
  // The app reads the window's size only at start. Only the picture viewer turns to landscape, by a button.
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
    blockedPermissions: [
      // Added by the project template for the developer menu.
      'SYSTEM_ALERT_WINDOW',
      // Added by the location SDK.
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
    // Xcode replaces it with "production" when it exports for the store.
    ...(hasPush && {entitlements: {'aps-environment': 'development'}}),
    ...(firebaseIos && {googleServicesFile: firebaseIos}),
  },
  // Without an update server, and a certificate to verify its updates, the app only runs the code it was built with.
  // Before it looks for an update, it replaces the channel "main" with CODEPUSH_ANDROID_KEY or CODEPUSH_IOS_KEY.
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
