/** In degrees. */
export interface Position {
  latitude: number
  longitude: number
}
export interface PositionOptions {
  timeoutMs: number
  /** How old the last known position may be to be used. */
  maximumAgeMs: number
}
/** Needs the permission "location". */
export interface Location {
  /** The phone's position, as accurate as possible. Rejects if it is not found in time. */
  current(options: PositionOptions): Promise<Position>
}
