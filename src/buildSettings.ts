/**
 * Build settings, read from environment variables (`API_URL=… npm start`). Without them the app uses the sandbox.
 * In the environment the names have no `EXPO_PUBLIC_` prefix. Here each must be written in full, because the bundler
 * replaces it with the value.
 * `app.config.ts` reads the settings that only phone builds need: BUILD_NUMBER, FACEBOOK_CLIENT_TOKEN,
 * FIREBASE_FILE_ANDROID and _IOS, UPDATES_URL and UPDATES_CERTIFICATE.
 */
import {sandboxOrigin} from './platform/origin'

const text = (value: string | undefined, fallback = ''): string => value || fallback

/** The back end. Services without their own address are expected there, too. */
export const API_URL = text(process.env.EXPO_PUBLIC_API_URL, sandboxOrigin)
/** The content service, for data that editors maintain: banks, districts, terms. */
export const CMS_URL = text(process.env.EXPO_PUBLIC_CMS_URL, API_URL)
/** The AI assistant. No screen uses it at present. */
export const CHAT_URL = text(process.env.EXPO_PUBLIC_CHAT_URL, API_URL)
/** The event service, which the app polls for live events. */
export const EVENT_URL = text(process.env.EXPO_PUBLIC_EVENT_URL, API_URL)
/** The web socket for chat. */
export const WEB_SOCKETS_URL = text(process.env.EXPO_PUBLIC_WEB_SOCKETS_URL, `${API_URL.replace(/^http/, 'ws')}/chat`)

/** Identifies this app to the back end; people see `APP_DISPLAY_NAME`. */
export const APP_NAME = text(process.env.EXPO_PUBLIC_APP_NAME, 'radodezAzuDir')
export const APP_DISPLAY_NAME = 'Vako Pro'
/** "supplier" is this app. The components also have the colours of the company's other apps, such as "consumer". */
export const APP_TYPE = text(process.env.EXPO_PUBLIC_APP_TYPE, 'supplier')
/** "DEV" (logs no errors), "staging" or "release". Only "release" checks for new versions and refuses http links. */
export const CURRENT_ENV = text(process.env.EXPO_PUBLIC_CURRENT_ENV, 'staging')
/** The URL scheme of links that open the app. */
export const URL_SCHEMES = text(process.env.EXPO_PUBLIC_URL_SCHEMES, 'vakopro')
/** Whether people sign in as customers ("C") or pros ("S"). */
export const USER_TYPE = APP_TYPE === 'consumer' ? 'C' : 'S'

// Third-party services. All but the captcha stay off without their key.

/** Crash and error reports. */
export const SENTRY_DSN = text(process.env.EXPO_PUBLIC_SENTRY_DSN)
/** Push notifications. */
export const ONE_SIGNAL_APP_ID = text(process.env.EXPO_PUBLIC_ONE_SIGNAL_APP_ID)
/** Usage statistics. */
export const MP_KEY = text(process.env.EXPO_PUBLIC_MP_KEY)
/** Channels for over-the-air updates between two releases. */
export const CODEPUSH_ANDROID_KEY = text(process.env.EXPO_PUBLIC_CODEPUSH_ANDROID_KEY)
export const CODEPUSH_IOS_KEY = text(process.env.EXPO_PUBLIC_CODEPUSH_IOS_KEY)
/** Card payments. */
export const STRIPE_KEY = text(process.env.EXPO_PUBLIC_STRIPE_KEY)
export const APPLE_PAY_MERCHANT_ID = text(process.env.EXPO_PUBLIC_APPLE_PAY_MERCHANT_ID)
/** The captcha for orders that are paid at the store: its key, and its script (by default the sandbox's stand-in). */
export const RECAPTCHA_CLIENT_KEY = text(process.env.EXPO_PUBLIC_RECAPTCHA_CLIENT_KEY)
export const RECAPTCHA_SCRIPT_URL = text(process.env.EXPO_PUBLIC_RECAPTCHA_SCRIPT_URL, `${API_URL}/captcha/api.js`)
/** The maps service, which searches addresses. Only builds with its key may request the phone's location. */
export const MAPS_URL = text(process.env.EXPO_PUBLIC_MAPS_URL, API_URL)
export const GOOGLE_SERVICE_API_KEY_ANDROID = text(process.env.EXPO_PUBLIC_GOOGLE_SERVICE_API_KEY_ANDROID)
export const GOOGLE_SERVICE_API_KEY_IOS = text(process.env.EXPO_PUBLIC_GOOGLE_SERVICE_API_KEY_IOS)
// Sign-in providers.
export const FACEBOOK_APP_ID = text(process.env.EXPO_PUBLIC_FACEBOOK_APP_ID)
export const GOOGLE_WEB_CLIENT_ID = text(process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID)
export const GOOGLE_IOS_CLIENT_ID = text(process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID)
export const LINE_CHANNEL_ID = text(process.env.EXPO_PUBLIC_LINE_CHANNEL_ID)

/** The web site of the maker, the company that runs the marketplace. */
export const MAKER_WEB_HOST = text(process.env.EXPO_PUBLIC_MAKER_WEB_HOST, API_URL)
/** Pages on these origins are trusted as the maker's own. */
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
/** The app's page on the web, for when the phone's own store does not open. */
export const WEB_APP_STORE_URL = text(process.env.EXPO_PUBLIC_WEB_APP_STORE_URL, MAKER_WEB_HOST)
export const APP_STORE_ID = text(process.env.EXPO_PUBLIC_APP_STORE_ID)
/** The App Store's products, one for each package of credits. The number at the end is the amount of credits. */
export const STORE_CREDIT_PRODUCTS: readonly string[] = text(
  process.env.EXPO_PUBLIC_STORE_CREDIT_PRODUCTS,
  (CURRENT_ENV === 'release' ? [100, 300, 500, 1000] : [100, 500])
    .map(credits => `com.vako.pro.credits.${credits}`)
    .join(),
).split(',')
/** Live chat with customer service. */
export const LIVE_CHAT_URL = text(process.env.EXPO_PUBLIC_LIVE_CHAT_URL, `${MAKER_WEB_HOST}/zh-hk/live-chat`)
// Support contacts, as the app's texts name them. The defaults are placeholders that belong to nobody.
export const SUPPORT_PHONE = text(process.env.EXPO_PUBLIC_SUPPORT_PHONE, '+852 0000 0000')
/** For questions about payouts and redeemed deals. */
export const PAYOUT_SUPPORT_PHONE = text(process.env.EXPO_PUBLIC_PAYOUT_SUPPORT_PHONE, SUPPORT_PHONE)
export const SUPPORT_EMAIL = text(process.env.EXPO_PUBLIC_SUPPORT_EMAIL, 'support@example.com')
/** For changes to an identity that has been verified. */
export const VERIFICATION_EMAIL = text(process.env.EXPO_PUBLIC_VERIFICATION_EMAIL, SUPPORT_EMAIL)
/** Customer service for home care. */
export const HOME_CARE_WHATSAPP = text(process.env.EXPO_PUBLIC_HOME_CARE_WHATSAPP, '85200000000')
/** Opens a conversation if WhatsApp is not installed. */
export const WHATSAPP_WEB_URL = text(process.env.EXPO_PUBLIC_WHATSAPP_WEB_URL, 'https://api.whatsapp.com')
/** The player for profile videos. */
export const YOUTUBE_EMBED_URL = text(process.env.EXPO_PUBLIC_YOUTUBE_EMBED_URL, 'https://www.youtube.com')
/** A guide to writing a good profile, in Chinese and in English. */
export const PROFILE_GUIDE_URL = text(
  process.env.EXPO_PUBLIC_PROFILE_GUIDE_URL,
  `${MAKER_WEB_HOST}/zh-hk/profile-guide`,
)
export const PROFILE_GUIDE_URL_EN = text(
  process.env.EXPO_PUBLIC_PROFILE_GUIDE_URL_EN,
  `${MAKER_WEB_HOST}/en/profile-guide`,
)
/** The host of the service's own pictures. */
export const ASSET_URL = text(process.env.EXPO_PUBLIC_ASSET_URL, API_URL)
/** The account that receives bank transfers. */
export const TRANSFER_BANK = {
  name: text(process.env.EXPO_PUBLIC_TRANSFER_BANK_NAME, 'Example Bank'),
  account: text(process.env.EXPO_PUBLIC_TRANSFER_BANK_ACCOUNT, '000-000000-001'),
  holder: text(process.env.EXPO_PUBLIC_TRANSFER_BANK_HOLDER, 'Vako Limited'),
}
export const HELP_CENTRE_URL = text(process.env.EXPO_PUBLIC_HELP_CENTRE_URL, MAKER_WEB_HOST)
const articles = (paths: string | undefined, name: string) => text(paths, `/zh-hk/${name},/en/${name}`).split(',')
/** The help centre's article about each kind of cancellation: the path in Chinese, then in English. */
export const CANCELLATION_ARTICLES = {
  general: articles(process.env.EXPO_PUBLIC_CANCELLATION_ARTICLE, 'cancellation'),
  homeCare: articles(process.env.EXPO_PUBLIC_HOME_CARE_CANCELLATION_ARTICLE, 'home-care-cancellation'),
  booking: articles(process.env.EXPO_PUBLIC_BOOKING_CANCELLATION_ARTICLE, 'booking-cancellation'),
}
