/** In degrees. */
export interface Position {
  latitude: number
  longitude: number
}
export interface PositionOptions {
  timeoutMs: number
  /** How old a place may be that the phone knows already. */
  maximumAgeMs: number
}
/** Needs the permission "location". */
export interface Location {
  /** Where the phone is, as exactly as it can tell; rejects when it can't in time. */
  current(options: PositionOptions): Promise<Position>
}
