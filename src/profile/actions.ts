import type {SupplierProfile} from './requests'

export const OPEN_PROFILE_FORM = 'OPEN_PROFILE_FORM'
export const OPEN_PROFILE_LIST = 'OPEN_PROFILE_LIST'
export const MERGE_PROFILE_CHANGES = 'MERGE_PROFILE_CHANGES'
export const REFETCH_PROFILE = 'REFETCH_PROFILE'

/** Makes a screen the owner of the open profile, which starts empty. */
export const openProfileForm = (owner: number) => ({type: OPEN_PROFILE_FORM, owner}) as const
export const openProfileList = (owner: number) => ({type: OPEN_PROFILE_LIST, owner}) as const
/** Updates the given fields of one profile in the list. */
export const updateListedProfile = (listed: Partial<SupplierProfile>) =>
  ({type: MERGE_PROFILE_CHANGES, changes: {listed}}) as const
/** Re-fetches the open profile after the pro has given up on a failed save, which may have been stored anyway. */
export const refetchProfile = () => ({type: REFETCH_PROFILE}) as const
