export type PermissionAnswer = 'granted' | 'denied' | 'blocked' | 'unavailable' | 'limited'
export type PermissionName =
  'camera' | 'microphone' | 'notifications' | 'location' | 'readImages' | 'readVideos' | 'readStorage'
/** "denied" may still be asked for. */
export interface Permissions {
  check(name: PermissionName): Promise<PermissionAnswer>
  request(name: PermissionName): Promise<PermissionAnswer>
}
