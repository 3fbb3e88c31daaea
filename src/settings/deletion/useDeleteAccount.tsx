import {useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {
  clearUser,
  getUser,
  isSessionOver,
  isUnanswered,
  notePerson,
  postApi,
  sendOnce,
  triggerError,
  triggerLoading,
  triggerLoadingComplete,
  UniversalTracker,
  useAppDispatch,
  useAppSelector,
  useAppStore,
  useMutationWithError,
} from '@/core'
import type {ErrorRecord, RootState} from '@/core'
import {clock} from '@/platform/clock'

interface Deletion {
  userId: string
  reason?: string
}

const postDeletion = ({userId, reason}: Deletion) =>
  postApi(`/api/user/${encodeURIComponent(userId)}/delete`, {data: {reason}})

/** Nobody's session outlives the account. */
const isAccountGone = () =>
  postApi('/api/user/loginstatus/', {isBackground: true}).then(
    () => false,
    (error: ErrorRecord) => {
      if (isUnanswered(error)) throw error
      return isSessionOver(error)
    },
  )

const LOOK_EVERY_MS = 3000
const LOOKS = 40

/** After an answer that got lost: the line may need a while, and the app itself may find the session ended first. */
async function followDeletion(getState: () => RootState): Promise<boolean> {
  const isOthers = notePerson()
  for (let looks = 0; looks < LOOKS; looks++) {
    await new Promise<void>(resolve => void clock.after(LOOK_EVERY_MS, resolve))
    if (isOthers()) return false
    const {isAuthenticated, error} = getState().auth
    if (isAuthenticated ? await isAccountGone().catch(() => false) : isSessionOver(error)) return true
  }
  return false
}

/** One record: the next try and the look behind it may both find the account gone, and the person reads it once. */
const accountDeleted = {
  errorHead: '',
  errorMessage: (
    <FormattedMessage
      id="deleteAccountReasonScreen.acccountDeletedMessage"
      defaultMessage="已成功移除帳戶,將會返回主頁"
    />
  ),
  errorButton: <FormattedMessage id="deleteAccountReasonScreen.confirmBtn" defaultMessage="確認" />,
}

/** Ends the account, and with it the session. */
export function useDeleteAccount() {
  const dispatch = useAppDispatch()
  const {getState} = useAppStore()
  const {userId = ''} = useAppSelector(getUser)
  const [deleteOnce] = useState(() => sendOnce(postDeletion, isAccountGone))
  const conclude = () => {
    UniversalTracker.setOnceMixpanel({account_deleted: 'true'})
    dispatch(triggerLoadingComplete())
    dispatch(clearUser())
    // The app's own dialog: signing out closes this screen, and the person is to read how it ended.
    dispatch(triggerError(accountDeleted))
  }
  const deletion = useMutationWithError(
    async (reason?: string) => {
      await deleteOnce({userId, reason})
      return {success: true}
    },
    {
      onMutate: () => void dispatch(triggerLoading()),
      onError(error) {
        dispatch(triggerLoadingComplete())
        if (isUnanswered(error)) void followDeletion(getState).then(isGone => isGone && conclude())
      },
      onSuccess: conclude,
    },
  )
  return (reason?: string) => {
    if (!deletion.isLoading) deletion.mutate(reason)
  }
}
