/**
 * The phone that the app runs on. Code that differs between Android and iOS checks `device.os`, never React Native's
 * `Platform`: in a browser the app simulates one of the two.
 */
export interface Device {
  readonly os: 'android' | 'ios'
  readonly isBrowser: boolean
  /** Window size, read once at start. */
  readonly width: number
  readonly height: number
  readonly pixelRatio: number
  /** An iPhone with a notch and a home indicator. */
  readonly isNotchedIphone: boolean
  readonly statusBarHeight: number
  readonly safeAreaBottom: number
  readonly bundleId: string
  readonly version: string
  readonly buildNumber: string
  /** Android's API level; 0 on an iPhone. */
  readonly apiLevel: number
  /** The phone's preferred language, such as "zh-Hant-HK". */
  readonly language: string
  getUserAgent(): Promise<string>
  getUniqueId(): Promise<string>
}
