/**
 * Settings of a build. The names come from the environment of the build (`API_URL=… npm start`);
 * without them the app talks to the sandbox. Each name stands in full, because the bundler puts
 * the value in its place. What only a phone's build needs, `app.config.ts` reads by itself: BUILD_NUMBER,
 * FACEBOOK_CLIENT_TOKEN, FIREBASE_FILE_ANDROID and _IOS, UPDATES_URL and UPDATES_CERTIFICATE.
 */
import {sandboxOrigin} from './platform/origin'

const text = (value: string | undefined, other = ''): string => value || other

/** The back end. What else has no address of its own is looked for there, too. */
export const API_URL = text(process.env.EXPO_PUBLIC_API_URL, sandboxOrigin)
/** Its content service, for what editors keep: banks, districts, terms. */
export const CMS_URL = text(process.env.EXPO_PUBLIC_CMS_URL, API_URL)
/** Its assistant. */
export const CHAT_URL = text(process.env.EXPO_PUBLIC_CHAT_URL, API_URL)
/** Tells the app what has happened meanwhile. */
export const EVENT_URL = text(process.env.EXPO_PUBLIC_EVENT_URL, API_URL)
/** The line of the conversations. */
export const WEB_SOCKETS_URL = text(process.env.EXPO_PUBLIC_WEB_SOCKETS_URL, `${API_URL.replace(/^http/, 'ws')}/chat`)

/** How the back end knows this app; people see `APP_DISPLAY_NAME`. */
export const APP_NAME = text(process.env.EXPO_PUBLIC_APP_NAME, 'radodezAzuDir')
export const APP_DISPLAY_NAME = 'Vako Pro'
/** The controls are also made for the app of customers, "consumer", with colours of its own. */
export const APP_TYPE = text(process.env.EXPO_PUBLIC_APP_TYPE, 'supplier')
/** "DEV", "staging" or "release". Only the last one updates itself and keeps to https. */
export const CURRENT_ENV = text(process.env.EXPO_PUBLIC_CURRENT_ENV, 'staging')
/** Links that begin with it open the app. */
export const URL_SCHEMES = text(process.env.EXPO_PUBLIC_URL_SCHEMES, 'vakopro')
/** As whom people sign in. */
export const USER_TYPE = APP_TYPE === 'consumer' ? 'C' : 'S'

// Services. One without its key stays off.

/** Collects crashes and errors. */
export const SENTRY_DSN = text(process.env.EXPO_PUBLIC_SENTRY_DSN)
/** Push notifications. */
export const ONE_SIGNAL_APP_ID = text(process.env.EXPO_PUBLIC_ONE_SIGNAL_APP_ID)
/** Usage statistics. */
export const MP_KEY = text(process.env.EXPO_PUBLIC_MP_KEY)
/** From which channel each kind of phone gets updates between two releases. */
export const CODEPUSH_ANDROID_KEY = text(process.env.EXPO_PUBLIC_CODEPUSH_ANDROID_KEY)
export const CODEPUSH_IOS_KEY = text(process.env.EXPO_PUBLIC_CODEPUSH_IOS_KEY)
/** Card payments. */
export const STRIPE_KEY = text(process.env.EXPO_PUBLIC_STRIPE_KEY)
/** Under which Apple Pay knows the company. */
export const APPLE_PAY_MERCHANT_ID = text(process.env.EXPO_PUBLIC_APPLE_PAY_MERCHANT_ID)
/** The question whether a person pays, and the script that asks it. */
export const RECAPTCHA_CLIENT_KEY = text(process.env.EXPO_PUBLIC_RECAPTCHA_CLIENT_KEY)
export const RECAPTCHA_SCRIPT_URL = text(process.env.EXPO_PUBLIC_RECAPTCHA_SCRIPT_URL, `${API_URL}/captcha/api.js`)
/** Finds addresses and places, for reviews close by. Only builds with a key for it ask for the phone's place. */
export const MAPS_URL = text(process.env.EXPO_PUBLIC_MAPS_URL, API_URL)
export const GOOGLE_SERVICE_API_KEY_ANDROID = text(process.env.EXPO_PUBLIC_GOOGLE_SERVICE_API_KEY_ANDROID)
export const GOOGLE_SERVICE_API_KEY_IOS = text(process.env.EXPO_PUBLIC_GOOGLE_SERVICE_API_KEY_IOS)
// Sign-in kits of the phone.
export const FACEBOOK_APP_ID = text(process.env.EXPO_PUBLIC_FACEBOOK_APP_ID)
export const GOOGLE_WEB_CLIENT_ID = text(process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID)
export const GOOGLE_IOS_CLIENT_ID = text(process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID)
export const LINE_CHANNEL_ID = text(process.env.EXPO_PUBLIC_LINE_CHANNEL_ID)

/** Where links to the maker's pages lead. */
export const MAKER_WEB_HOST = text(process.env.EXPO_PUBLIC_MAKER_WEB_HOST, API_URL)
/** Pages of these origins are the maker's own. */
export const MAKER_WEB_ORIGINS: readonly string[] = text(process.env.EXPO_PUBLIC_MAKER_WEB_ORIGINS, MAKER_WEB_HOST)
  .split(',')
  .map(origin => origin.trim())
  .filter(Boolean)
/** A scanned text that contains one of these hosts is a link to redeem a deal. */
export const REDEEM_LINK_HOSTS: readonly string[] = text(
  process.env.EXPO_PUBLIC_REDEEM_LINK_HOSTS,
  MAKER_WEB_ORIGINS.map(origin => origin.replace(/^https?:\/\//, '')).join(','),
)
  .split(',')
  .map(host => host.trim())
  .filter(Boolean)
/** Pictures whose address contains this text come in several sizes. */
export const IMAGE_HOST_MARKER = text(process.env.EXPO_PUBLIC_IMAGE_HOST_MARKER, API_URL.replace(/^https?:\/\//, ''))
/** The app's page on the web, where the phone's own store does not open. */
export const WEB_APP_STORE_URL = text(process.env.EXPO_PUBLIC_WEB_APP_STORE_URL, MAKER_WEB_HOST)
/** The app's number in the iPhones' store. */
export const APP_STORE_ID = text(process.env.EXPO_PUBLIC_APP_STORE_ID)
/** The products of the iPhones' store, one for each package of credits; the number at the end is that of its credits. */
export const STORE_CREDIT_PRODUCTS: readonly string[] = text(
  process.env.EXPO_PUBLIC_STORE_CREDIT_PRODUCTS,
  (CURRENT_ENV === 'release' ? [100, 300, 500, 1000] : [100, 500])
    .map(credits => `com.vako.pro.credits.${credits}`)
    .join(),
).split(',')
/** Where people write to the service's own staff. */
export const LIVE_CHAT_URL = text(process.env.EXPO_PUBLIC_LIVE_CHAT_URL, `${MAKER_WEB_HOST}/zh-hk/live-chat`)
// Whom people may turn to, as the texts name them. Nobody has the numbers that stand in for the real ones here.
export const SUPPORT_PHONE = text(process.env.EXPO_PUBLIC_SUPPORT_PHONE, '+852 0000 0000')
/** For questions about payouts and redeemed deals. */
export const PAYOUT_SUPPORT_PHONE = text(process.env.EXPO_PUBLIC_PAYOUT_SUPPORT_PHONE, SUPPORT_PHONE)
export const SUPPORT_EMAIL = text(process.env.EXPO_PUBLIC_SUPPORT_EMAIL, 'support@example.com')
/** Takes changes of a checked identity. */
export const VERIFICATION_EMAIL = text(process.env.EXPO_PUBLIC_VERIFICATION_EMAIL, SUPPORT_EMAIL)
/** Where customers reach the service's staff for home care. */
export const HOME_CARE_WHATSAPP = text(process.env.EXPO_PUBLIC_HOME_CARE_WHATSAPP, '85200000000')
/** Opens a conversation where the app for it is missing. */
export const WHATSAPP_WEB_URL = text(process.env.EXPO_PUBLIC_WHATSAPP_WEB_URL, 'https://api.whatsapp.com')
/** Plays the videos of profiles. */
export const YOUTUBE_EMBED_URL = text(process.env.EXPO_PUBLIC_YOUTUBE_EMBED_URL, 'https://www.youtube.com')
/** How a good profile is written, in Chinese and in English. */
export const PROFILE_GUIDE_URL = text(
  process.env.EXPO_PUBLIC_PROFILE_GUIDE_URL,
  `${MAKER_WEB_HOST}/zh-hk/profile-guide`,
)
export const PROFILE_GUIDE_URL_EN = text(
  process.env.EXPO_PUBLIC_PROFILE_GUIDE_URL_EN,
  `${MAKER_WEB_HOST}/en/profile-guide`,
)
/** Pictures that belong to the service itself. */
export const ASSET_URL = text(process.env.EXPO_PUBLIC_ASSET_URL, API_URL)
/** The account that takes bank transfers. */
export const TRANSFER_BANK = {
  name: text(process.env.EXPO_PUBLIC_TRANSFER_BANK_NAME, 'Example Bank'),
  account: text(process.env.EXPO_PUBLIC_TRANSFER_BANK_ACCOUNT, '000-000000-001'),
  holder: text(process.env.EXPO_PUBLIC_TRANSFER_BANK_HOLDER, 'Vako Limited'),
}
/** Help for customers and pros, with an article for each kind of cancellation: Chinese path, English path. */
export const HELP_CENTRE_URL = text(process.env.EXPO_PUBLIC_HELP_CENTRE_URL, MAKER_WEB_HOST)
const articles = (paths: string | undefined, name: string) => text(paths, `/zh-hk/${name},/en/${name}`).split(',')
export const CANCELLATION_ARTICLES = {
  general: articles(process.env.EXPO_PUBLIC_CANCELLATION_ARTICLE, 'cancellation'),
  homeCare: articles(process.env.EXPO_PUBLIC_HOME_CARE_CANCELLATION_ARTICLE, 'home-care-cancellation'),
  booking: articles(process.env.EXPO_PUBLIC_BOOKING_CANCELLATION_ARTICLE, 'booking-cancellation'),
}
