/** `window.phone` simulates the phone around the app. Tests use it, and so can you in the browser's console. */
import {createEmitter} from '../emitter'
import type {AppStatus} from '../app-state/types'
import type {UpdateMeta} from '../updates/types'

export type BrowserAnswer = 'granted' | 'denied' | 'blocked'
export type BrowserPermission = 'camera' | 'photos' | 'microphone' | 'notifications' | 'location'

export interface BrowserPhone {
  /** Sends a link to the running app. */
  link(address: string): void
  /** Opens a screen by its route name, even if no button leads there yet. */
  screen(routeName: string, params?: object): void
  /** Clicks a notification with this target URL. */
  push(address?: string): void
  /** Moves the app to the background or back to the foreground. */
  state(status: AppStatus): void
  /** Receives a text message with this code, which the app may read as on Android. */
  smsCode(code: string): void
  /** Shows the camera a QR code. `origin` is its top left corner, by default the middle of the view. */
  scan(text: string, origin?: {x: number; y: number}): void
  /** Permissions that are not set are granted on request, except for the microphone, about which the browser asks. */
  permissions: Partial<Record<BrowserPermission, BrowserAnswer>>
  /** URLs that the app has handed to the phone: calls, messages, external pages. */
  opened: string[]
  /** Calls to the push, analytics and crash services, in order. */
  tracked: {service: string; call: string; args: unknown[]}[]
  /** Schemes of other apps that this phone has, such as "whatsapp". */
  apps: string[]
  /** Whether external pages open in a new tab; off in automated tests. */
  opensPages: boolean
  /**
   * The App Store, for buying credits. A text in `error` makes it refuse purchases with that message. While
   * `isReceiptLate` is true, purchases succeed but have no receipt yet.
   */
  store: {mayPay: boolean; error: string; isReceiptLate: boolean}
  /** Whether Apple Pay or Google Pay is set up. */
  hasWallet: boolean
  /** What the app's store and the update service answer. */
  updates: {isNeeded: boolean; storeUrl: string; running: UpdateMeta | null; latest: UpdateMeta | null}
}

declare global {
  interface Window {
    phone: BrowserPhone
  }
}

export const phoneEvents = {
  link: createEmitter<[string]>(),
  screen: createEmitter<[routeName: string, params?: object]>(),
  push: createEmitter<[string | undefined]>(),
  state: createEmitter<[AppStatus]>(),
  smsCode: createEmitter<[string]>(),
  scan: createEmitter<[text: string, origin?: {x: number; y: number}]>(),
}

export const phone: BrowserPhone = {
  link: phoneEvents.link.emit,
  screen: phoneEvents.screen.emit,
  push: phoneEvents.push.emit,
  state: phoneEvents.state.emit,
  smsCode: phoneEvents.smsCode.emit,
  scan: phoneEvents.scan.emit,
  permissions: {},
  opened: [],
  tracked: [],
  apps: [],
  opensPages: !navigator.webdriver,
  store: {mayPay: true, error: '', isReceiptLate: false},
  hasWallet: false,
  updates: {isNeeded: false, storeUrl: '', running: null, latest: null},
}

window.phone = phone

export const track = (service: string, call: string, ...args: unknown[]): void => {
  phone.tracked.push({service, call, args})
}
