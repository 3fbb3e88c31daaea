/** The fields of the wizard's basic information, from top to bottom. They can be copied from another profile. */
export const BASIC_INFO_FIELDS = [
  'profileName',
  'description',
  'serviceDetail',
  'openYear',
  'districts',
  'address',
] as const
