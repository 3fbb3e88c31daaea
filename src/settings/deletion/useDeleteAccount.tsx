import {useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {
  clearUser,
  getIsAuthenticated,
  getUser,
  isSessionOver,
  isUnanswered,
  watchUserChange,
  postApi,
  sendOnce,
  triggerError,
  triggerLoading,
  triggerLoadingComplete,
  UniversalTracker,
  useAppDispatch,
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
  postApi(`/api/user/${encodeURIComponent(userId)}/delete`, {data: {reason}, outlivesSession: true})

/** The account is gone once the back end reports that its session has ended. */
const isAccountGone = () =>
  postApi('/api/user/loginstatus/', {isBackground: true}).then(
    () => false,
    (error: ErrorRecord) => {
      if (isUnanswered(error)) throw error
      return isSessionOver(error)
    },
  )

const CHECK_INTERVAL_MS = 3000
const MAX_CHECKS = 40

/**
 * For about two minutes after a lost reply, checks whether the account is gone. The app itself may notice the ended
 * session first.
 */
async function waitForDeletion(getState: () => RootState): Promise<boolean> {
  const hasUserChanged = watchUserChange()
  for (let check = 0; check < MAX_CHECKS; check++) {
    await new Promise<void>(resolve => void clock.after(CHECK_INTERVAL_MS, resolve))
    if (hasUserChanged()) return false
    const {isAuthenticated, error} = getState().auth
    if (isAuthenticated ? await isAccountGone().catch(() => false) : isSessionOver(error)) return true
  }
  return false
}

/** Defined once, so that the error dialog merges it if the next attempt and `waitForDeletion` both report it. */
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

/** Deletes the account and ends the session. */
export function useDeleteAccount() {
  const dispatch = useAppDispatch()
  const {getState} = useAppStore()
  const [deleteOnce] = useState(() =>
    // Without a session, the check would always say that the account is gone.
    sendOnce(postDeletion, async () => getIsAuthenticated(getState()) && (await isAccountGone())),
  )
  const conclude = () => {
    UniversalTracker.setOnceMixpanel({account_deleted: 'true'})
    dispatch(triggerLoadingComplete())
    dispatch(clearUser())
    // Uses the global error dialog, because signing out closes this screen.
    dispatch(triggerError(accountDeleted))
  }
  const deletion = useMutationWithError(
    async (reason?: string) => {
      const hasUserChanged = watchUserChange()
      // Without a session there is no user id. The back end then refuses any id, which leads to the sign-in.
      const {userId = 'unknown'} = getUser(getState())
      await deleteOnce({userId, reason})
      // If another user has signed in meanwhile, the deletion must not sign them out.
      return {success: !hasUserChanged()}
    },
    {
      onMutate: () => void dispatch(triggerLoading()),
      onError(error) {
        dispatch(triggerLoadingComplete())
        if (isUnanswered(error)) void waitForDeletion(getState).then(isGone => isGone && conclude())
      },
      onSuccess({success}) {
        if (success) conclude()
        else dispatch(triggerLoadingComplete())
      },
    },
  )
  return (reason?: string) => {
    if (!deletion.isLoading) deletion.mutate(reason)
  }
}
