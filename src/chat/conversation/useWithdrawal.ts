import {useCallback, useState} from 'react'
import {delayAction} from '@/Component/hooks'
import {useMutationWithError} from '@/core'
import {deleteMessage} from '../requests'
import type {MessageId} from '../requests'

/** Gives the sheet time to close, so that a failure can show its dialog. */
const SHEET_CLOSE_MS = 500

/** Withdraws a message once the pro has confirmed it. */
export function useWithdrawal(conversationId: string | undefined, onDeleted: (messageId: MessageId) => void) {
  const [target, setTarget] = useState<MessageId>()
  const [isNoticeShown, setIsNoticeShown] = useState(false)
  const {mutate} = useMutationWithError((messageId: MessageId) => deleteMessage(conversationId ?? '', messageId), {
    onSuccess: (_reply, messageId) => {
      onDeleted(messageId)
      setIsNoticeShown(true)
    },
  })
  return {
    showConfirm: setTarget,
    isConfirmShown: target !== undefined,
    cancel: () => setTarget(undefined),
    confirm: () => {
      if (target === undefined) return
      setTarget(undefined)
      delayAction(() => mutate(target), SHEET_CLOSE_MS)
    },
    isNoticeShown,
    dismissNotice: useCallback(() => setIsNoticeShown(false), []),
  }
}
