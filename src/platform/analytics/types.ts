export type Properties = Record<string, unknown>
/** Each of the three services below silently does nothing in a build without its key. */
export interface FirebaseAnalytics {
  start(): Promise<void>
  stop(): void
  setUserId(userId: string | null): void
  event(name: string, params?: Properties): void
  screenView(name: string): void
}
export interface FacebookEvents {
  start(): void
  event(name: string, params?: Properties): void
  purchase(amount: number, currency: string, params?: Properties): void
  /** Ends the session that the Facebook SDK keeps for sign-in. */
  signOut(): void
}
export interface Mixpanel {
  start(key: string): Promise<void>
  distinctId(): Promise<string | undefined>
  registerSuper(properties: Properties): void
  identify(userId: string): void
  reset(): void
  track(event: string, properties?: Properties): void
  setPeople(properties: Properties): void
  setPeopleOnce(properties: Properties): void
  incrementPeople(properties: Record<string, number>): void
}
export type TrackingAnswer = 'askable' | 'granted' | 'refused' | 'blocked' | 'unavailable'
/** iOS asks before apps may track; elsewhere always "unavailable". */
export interface TrackingPermission {
  check(): Promise<TrackingAnswer>
  request(): Promise<TrackingAnswer>
}
