import {useIntl} from 'react-intl'
import {navigationService, triggerSnackbar, UniversalTracker, updateProfileMedias, useAppDispatch} from '@/core'
import type {MediaChange} from '../listChange'
import type {ProfileId} from '../requests'

/** Above the footer with the button. */
const SNACKBAR_POSITION = 98

/** Opens the editor, which restores changes that failed to save. */
export const openMediaEditor = (profileId: ProfileId) =>
  navigationService.navigate({routeName: 'ProfileEditMedia', params: {profileId}})

export function useSaveMedias(profileId: ProfileId) {
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  const reportSaved = () => {
    UniversalTracker.mpEventTrack('Profile Edited', {
      profile_id: profileId,
      profile_detail_edited: 'medias',
      business_model: 'Lead',
    })
    const section = formatMessage({id: 'editProfile.profileEditMedia.header', defaultMessage: '相片及影片'})
    const message = formatMessage({id: 'editProfile.sectoinSaved', defaultMessage: '{section} 編輯成功'}, {section})
    dispatch(triggerSnackbar(message, undefined, true, false, SNACKBAR_POSITION))
  }
  return ({former, next, tried}: MediaChange, outcome: {onSaved: () => void; onErrorClosed: () => void}) =>
    void dispatch(
      updateProfileMedias(profileId, next, {
        former,
        tried,
        onSuccessCallback() {
          outcome.onSaved()
          reportSaved()
        },
        onErrorClosed: outcome.onErrorClosed,
      }),
    )
}
