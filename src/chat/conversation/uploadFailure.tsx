import {useCallback} from 'react'
import {FormattedMessage} from 'react-intl'
import {getUser, sessionOwner, triggerError, UploadError, useAppDispatch, useAppSelector} from '@/core'

/** Why a file did not go out, in the service's words or ours. */
export const uploadFailure = (error: unknown) =>
  (error instanceof UploadError && error.reason) || <FormattedMessage id="common.uploadFail" defaultMessage="上傳失敗" />

/** Tells the pro, wherever the pro is by then. */
export function useUploadFailure() {
  const dispatch = useAppDispatch()
  const userId = useAppSelector(state => getUser(state)?.userId)
  return useCallback((error: unknown) => {
    if (sessionOwner.get() === userId) dispatch(triggerError({errorMessage: uploadFailure(error)}))
  }, [dispatch, userId])
}
