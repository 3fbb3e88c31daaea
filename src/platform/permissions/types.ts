export type PermissionAnswer = 'granted' | 'denied' | 'blocked' | 'unavailable' | 'limited'
export type PermissionName =
  'camera' | 'microphone' | 'notifications' | 'location' | 'readImages' | 'readVideos' | 'readStorage'
/** A "denied" permission can still be requested, a "blocked" one cannot. */
export interface Permissions {
  check(name: PermissionName): Promise<PermissionAnswer>
  request(name: PermissionName): Promise<PermissionAnswer>
}
