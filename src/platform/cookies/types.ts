export interface Cookies {
  /** Those of the HTTP stack and, on an iPhone, of web views. */
  clearAll(): Promise<void>
}
