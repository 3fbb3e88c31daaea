import {useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {
  clearUser, getUser, isSessionOver, isUnanswered, postApi, sendOnce, triggerError, triggerLoading, triggerLoadingComplete,
  UniversalTracker, useAppDispatch, useAppSelector, useMutationWithError,
} from '@/core'
import type {ErrorRecord} from '@/core'

interface Deletion {
  userId: string
  reason?: string
}

const postDeletion = ({userId, reason}: Deletion) =>
  postApi(`/api/user/${encodeURIComponent(userId)}/delete`, {data: {reason}})

/** Nobody's session outlives the account. */
const isAccountGone = () => postApi('/api/user/loginstatus/').then(() => false, (error: ErrorRecord) => {
  if (isUnanswered(error)) throw error
  return isSessionOver(error)
})

/** Ends the account, and with it the session. */
export function useDeleteAccount() {
  const dispatch = useAppDispatch()
  const {userId = ''} = useAppSelector(getUser)
  const [deleteOnce] = useState(() => sendOnce(postDeletion, isAccountGone))
  const deletion = useMutationWithError(async (reason?: string) => {
    await deleteOnce({userId, reason})
    return {success: true}
  }, {
    onMutate: () => void dispatch(triggerLoading()),
    onError: () => void dispatch(triggerLoadingComplete()),
    onSuccess() {
      UniversalTracker.setOnceMixpanel({account_deleted: 'true'})
      dispatch(triggerLoadingComplete())
      dispatch(clearUser())
      // The app's own dialog: signing out closes this screen, and the person is to read how it ended.
      dispatch(triggerError({
        errorHead: '',
        errorMessage: (
          <FormattedMessage
            id="deleteAccountReasonScreen.acccountDeletedMessage"
            defaultMessage="已成功移除帳戶,將會返回主頁"
          />
        ),
        errorButton: <FormattedMessage id="deleteAccountReasonScreen.confirmBtn" defaultMessage="確認" />,
      }))
    },
  })
  return (reason?: string) => {
    if (!deletion.isLoading) deletion.mutate(reason)
  }
}
