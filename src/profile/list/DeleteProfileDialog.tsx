import {FormattedMessage} from 'react-intl'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import {deleteProfile, useAppDispatch} from '@/core'
import type {SupplierProfile} from '../requests'
import {shownNameOf} from './shownName'

interface DeleteProfileDialogProps {
  visible: boolean
  profile?: SupplierProfile
  onClose: () => void
}

const deleteLabel = <FormattedMessage id="profileList.profileCard.delete" defaultMessage="刪除" />

export function DeleteProfileDialog({visible, profile, onClose}: DeleteProfileDialogProps) {
  const dispatch = useAppDispatch()
  const remove = () => {
    onClose()
    if (profile) dispatch(deleteProfile(profile.id, shownNameOf(profile)))
  }
  return (
    <DialogWrapper
      visible={visible}
      header={deleteLabel}
      alignCenter
      message={<FormattedMessage id="profileList.profileCard.deleteConfirmMsg" defaultMessage="是否確定刪除此檔案？" />}
      actions={[
        {label: 'cancel', color: 'grey', onPress: onClose},
        {label: deleteLabel, onPress: remove},
      ]}
    />
  )
}
