import {useCallback} from 'react'
import {FormattedMessage} from 'react-intl'
import {triggerError, useAppDispatch} from '@/core'
import {UploadError} from './uploads'

/** Tells the pro why a file did not go out, wherever the pro is by then. */
export function useUploadFailure() {
  const dispatch = useAppDispatch()
  return useCallback((error: unknown) => {
    const reason = error instanceof UploadError ? error.reason : undefined
    dispatch(triggerError({
      errorMessage: reason ?? <FormattedMessage id="common.uploadFail" defaultMessage="上傳失敗" />,
    }))
  }, [dispatch])
}
