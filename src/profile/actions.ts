export const OPEN_PROFILE_FORM = 'OPEN_PROFILE_FORM'
export const OPEN_PROFILE_LIST = 'OPEN_PROFILE_LIST'

/** A screen takes over the one profile that is being created or edited; it begins with none. */
export const openProfileForm = (owner: number) => ({type: OPEN_PROFILE_FORM, owner} as const)
export const openProfileList = (owner: number) => ({type: OPEN_PROFILE_LIST, owner} as const)
