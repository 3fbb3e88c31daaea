import {useIntl} from 'react-intl'
import {navigationService, triggerSnackbar, UniversalTracker, updateProfileMedias, useAppDispatch} from '@/core'
import type {ProfileId, ProMedia} from '../requests'

/** Above the bar with the button. */
const SNACKBAR_POSITION = 98

/** Photos that could not be saved wait in the editor. */
export const openUnsaved = (profileId: ProfileId, unsaved: readonly ProMedia[]) =>
  navigationService.navigate({routeName: 'ProfileEditMedia', params: {profileId, unsaved}})

/** Saves the whole list: its order is the shown one, and what is not in it is deleted. */
export function useSaveMedias(profileId: ProfileId) {
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  const tellSaved = () => {
    UniversalTracker.mpEventTrack('Profile Edited', {
      profile_id: profileId, profile_detail_edited: 'medias', business_model: 'Lead',
    })
    const section = formatMessage({id: 'editProfile.profileEditMedia.header', defaultMessage: '相片及影片'})
    const message = formatMessage({id: 'editProfile.sectoinSaved', defaultMessage: '{section} 編輯成功'}, {section})
    dispatch(triggerSnackbar(message, undefined, true, false, SNACKBAR_POSITION))
  }
  return (medias: readonly ProMedia[], onFailureRead: () => void) =>
    void dispatch(updateProfileMedias(profileId, [...medias], {onSuccessCallback: tellSaved, onFailureRead}))
}
