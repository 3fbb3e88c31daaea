import type {RootState} from '@/core'
import type {ProfileId, ProMedia} from './requests'

const noMedias: readonly ProMedia[] = []

export const selectProfiles = (state: RootState) => state.supplier.profile.profiles
/** The language that the list shows. */
export const selectListLocale = (state: RootState) =>
  state.supplier.profile.profilesLocaleId || state.intl.localeDisplay
export const selectProfileDetail = (state: RootState) => state.supplier.profile.profileDetail
export const selectProfileId = (state: RootState) => state.supplier.profile.profileDetail.id
export const selectInitialValues = (state: RootState) => state.supplier.profile.initialValues
export const selectFormStart = (state: RootState) => state.supplier.profile.formStart
export const selectIsSavingMediaOf = (id: ProfileId) => (state: RootState) =>
  state.supplier.profile.savingMediaOf.includes(id)
/** Undefined for a profile that is not in the list. */
export const selectMediasOf = (id: ProfileId) => (state: RootState) => {
  const found = selectProfiles(state).find(profile => profile.id === id)
  return found && (found.medias ?? noMedias)
}
