/** What a new profile can take over from another one. */
export const COPIED = ['profileName', 'description', 'serviceDetail', 'openYear', 'districts', 'address'] as const
