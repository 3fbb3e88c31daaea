import {FormattedMessage} from 'react-intl'
import {delayAction} from '@/Component/hooks'
import {ConfirmBoxModal} from '@/Component/layers/ConfirmBoxModal'
import {useLeaveGuard} from './useLeaveGuard'

/** Stands on an editing screen: nobody leaves it with something unsaved without being asked. */
export function UnsavedQuestion({hasUnsaved}: {hasUnsaved: () => boolean}) {
  const {isAsking, stay, leave} = useLeaveGuard(hasUnsaved)
  return (
    <ConfirmBoxModal isVisible={isAsking} showCancelButton onRequestClose={stay}
      message={(
        <FormattedMessage id="createProfile.unSaveConfirmMessage" defaultMessage="有未確認新選項，現在返回將不會被儲存，是否確認返回？" />
      )}
      cancelText={<FormattedMessage id="createProfile.back" defaultMessage="返回" />}
      onCancelPress={() => {
        stay()
        // The dialog has gone before the page does.
        delayAction(leave)
      }}
      confirmText={<FormattedMessage id="createProfile.cancel" defaultMessage="取消" />} onConfirmPress={stay} />
  )
}
