import {useCallback} from 'react'
import {FormattedMessage} from 'react-intl'
import {getUser, sessionOwner, triggerError, UploadError, useAppDispatch, useAppSelector} from '@/core'

/** Tells the pro why a file did not go out, wherever the pro is by then. */
export function useUploadFailure() {
  const dispatch = useAppDispatch()
  const userId = useAppSelector(state => getUser(state)?.userId)
  return useCallback((error: unknown) => {
    if (sessionOwner.get() !== userId) return
    const reason = error instanceof UploadError ? error.reason : undefined
    dispatch(triggerError({
      errorMessage: reason ?? <FormattedMessage id="common.uploadFail" defaultMessage="上傳失敗" />,
    }))
  }, [dispatch, userId])
}
