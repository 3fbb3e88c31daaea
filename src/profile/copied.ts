/** The fields that a new profile can copy from another one. */
export const COPIED_FIELDS = [
  'profileName',
  'description',
  'serviceDetail',
  'openYear',
  'districts',
  'address',
] as const
