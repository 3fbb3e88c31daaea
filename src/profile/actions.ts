import type {SupplierProfile} from './requests'

export const OPEN_PROFILE_FORM = 'OPEN_PROFILE_FORM'
export const OPEN_PROFILE_LIST = 'OPEN_PROFILE_LIST'
export const MERGE_PROFILE_CHANGES = 'MERGE_PROFILE_CHANGES'
export const REFETCH_PROFILE = 'REFETCH_PROFILE'

/** Makes a screen the owner of the open profile, which starts empty. See `useOwner.ts`. */
export const openProfileForm = (owner: number) => ({type: OPEN_PROFILE_FORM, owner}) as const
/** Makes a screen the owner of the list. */
export const openProfileList = (owner: number) => ({type: OPEN_PROFILE_LIST, owner}) as const
/** Updates some fields of one profile in the list, which is found by its id. */
export const updateProfileInList = (profileInList: Partial<SupplierProfile>) =>
  ({type: MERGE_PROFILE_CHANGES, changes: {profileInList}}) as const
/** Re-fetches the open profile after the pro has given up on a failed save, which may have been stored anyway. */
export const refetchProfile = () => ({type: REFETCH_PROFILE}) as const
