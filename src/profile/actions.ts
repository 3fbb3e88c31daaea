import type {SupplierProfile} from './requests'

export const OPEN_PROFILE_FORM = 'OPEN_PROFILE_FORM'
export const OPEN_PROFILE_LIST = 'OPEN_PROFILE_LIST'
export const LEARN_PROFILE = 'LEARN_PROFILE'
export const READ_AGAIN = 'READ_AGAIN'

/** A screen takes over the one profile that is being created or edited; it begins with none. */
export const openProfileForm = (owner: number) => ({type: OPEN_PROFILE_FORM, owner}) as const
export const openProfileList = (owner: number) => ({type: OPEN_PROFILE_LIST, owner}) as const
/** Something is known anew of one profile of the list. */
export const learnProfile = (listed: Partial<SupplierProfile>) => ({type: LEARN_PROFILE, changes: {listed}}) as const
/** Whoever gives up what was sent without an answer sees whether it has arrived. */
export const readAgain = () => ({type: READ_AGAIN}) as const
