/**
 * What kind of phone this is. Every rule that differs between Android and iOS asks this record,
 * never the UI kit: in a browser the app plays either of the two.
 */
export interface Device {
  readonly os: 'android' | 'ios'
  readonly isBrowser: boolean
  /** Window size, read once at start. */
  readonly width: number
  readonly height: number
  readonly pixelRatio: number
  /** An iPhone with the tall status bar and the home indicator. */
  readonly isNotchedIphone: boolean
  readonly statusBarHeight: number
  readonly safeAreaBottom: number
  readonly bundleId: string
  readonly version: string
  readonly buildNumber: string
  /** Android's system level; 0 on an iPhone. */
  readonly apiLevel: number
  /** The phone's first language, such as "zh-Hant-HK". */
  readonly language: string
  getUserAgent(): Promise<string>
  getUniqueId(): Promise<string>
}
