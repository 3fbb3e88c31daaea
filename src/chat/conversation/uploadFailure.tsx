import {useCallback} from 'react'
import {FormattedMessage} from 'react-intl'
import {OwnText} from '@/Component/texts/OwnText'
import {getUser, navigationService, sessionOwner, triggerError, UploadError, useAppDispatch, useAppSelector} from '@/core'

/** Why a file did not go out, in the service's words or ours. */
export const uploadFailure = (error: unknown) =>
  (error instanceof UploadError && error.reason) || <FormattedMessage id="common.uploadFail" defaultMessage="上傳失敗" />

/** The app ended while pictures, a film, a document or a voice message were on their way. */
export const lostFiles = {
  message: (
    <OwnText
      id="chatScreen.lostFiles"
      defaultMessage="上次關閉應用程式時，有檔案或語音訊息未傳送給客戶。請打開對話重新傳送。"
      english="When the app was closed, a file or voice message had not reached your customer. Please open the conversation and send it again."
    />
  ),
  wayOn: (params: {convId?: string; consumerId?: string}) => ({
    label: <OwnText id="chatScreen.toLostFiles" defaultMessage="打開對話" english="Open conversation" />,
    onPress: () => navigationService.navigate({routeName: 'ChatScreen', params}),
  }),
}

/** Tells the pro, wherever the pro is by then. */
export function useUploadFailure() {
  const dispatch = useAppDispatch()
  const userId = useAppSelector(state => getUser(state)?.userId)
  return useCallback((error: unknown) => {
    if (sessionOwner.get() === userId) dispatch(triggerError({errorMessage: uploadFailure(error)}))
  }, [dispatch, userId])
}
