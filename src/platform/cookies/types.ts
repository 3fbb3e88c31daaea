export interface Cookies {
  /** Also clears those of web views, which an iPhone keeps separately. */
  clearAll(): Promise<void>
}
