/** What a phone would do around the app, for people and tests to drive: `window.phone`. */
import {createEmitter} from '../emitter'
import type {AppStatus} from '../app-state/types'
import type {UpdateMeta} from '../updates/types'

export type BrowserAnswer = 'granted' | 'denied' | 'blocked'
export type BrowserPermission = 'camera' | 'photos' | 'microphone' | 'notifications' | 'location'

export interface BrowserPhone {
  /** A link arrives while the app runs. */
  link(address: string): void
  /** Opens the screen of a route, also one that no button leads to yet. */
  screen(routeName: string, params?: object): void
  /** A notification with this target is clicked. */
  push(address?: string): void
  /** The app goes to the background or comes back. */
  state(status: AppStatus): void
  /** A text message with this code arrives (Android). */
  smsCode(code: string): void
  /** A QR code is held before the camera, in the middle unless its top left corner is told. */
  scan(text: string, origin?: {x: number; y: number}): void
  /** Left out: not asked yet, and granted when asked. */
  permissions: Partial<Record<BrowserPermission, BrowserAnswer>>
  /** Addresses handed to the phone: calls, messages, outside pages. */
  opened: string[]
  /** What went to push, analytics and crash services, in order. */
  tracked: {service: string; call: string; args: unknown[]}[]
  /** Schemes of other apps that this phone has, such as "whatsapp". */
  apps: string[]
  /** Whether outside pages open in a new tab; off when a program drives the browser. */
  opensPages: boolean
  /**
   * An iPhone's store, when credits are bought. Any text in `error` is why it refuses the next purchases; while
   * `isReceiptLate`, it has sold them, but written no receipt yet.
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

export const arrivals = {
  link: createEmitter<[string]>(),
  screen: createEmitter<[routeName: string, params?: object]>(),
  push: createEmitter<[string | undefined]>(),
  state: createEmitter<[AppStatus]>(),
  smsCode: createEmitter<[string]>(),
  scan: createEmitter<[text: string, origin?: {x: number; y: number}]>(),
}

export const phone: BrowserPhone = {
  link: arrivals.link.emit,
  screen: arrivals.screen.emit,
  push: arrivals.push.emit,
  state: arrivals.state.emit,
  smsCode: arrivals.smsCode.emit,
  scan: arrivals.scan.emit,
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
