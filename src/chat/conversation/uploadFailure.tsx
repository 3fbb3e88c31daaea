import {FormattedMessage} from 'react-intl'
import {OwnText} from '@/Component/texts/OwnText'
import {navigationService, UploadError} from '@/core'

const reasonOf = (error: unknown) => error instanceof UploadError && error.reason

/** Why an upload failed: the service's reason, or else a general text. */
export const uploadFailure = (error: unknown) =>
  reasonOf(error) || <FormattedMessage id="common.uploadFail" defaultMessage="上傳失敗" />

/** For a pro who no longer sees the file: also says which customer it was for. */
export const unsentFile = (error: unknown, customer: string | undefined) => (
  <>
    {reasonOf(error) && `${reasonOf(error)}\n`}
    {customer ? (
      <OwnText
        id="chatScreen.unsentFileFor"
        defaultMessage="給{customer}的檔案或語音訊息未能送出，請在對話中重新傳送。"
        english="A file or voice message for {customer} was not sent. Please send it again in the conversation."
        values={{customer}}
      />
    ) : (
      <OwnText
        id="chatScreen.unsentFile"
        defaultMessage="有檔案或語音訊息未能送出，請在對話中重新傳送。"
        english="A file or voice message was not sent. Please send it again in the conversation."
      />
    )}
  </>
)

/** Shown at the next start, if the app was closed during an upload. */
export const lostFiles = (
  <OwnText
    id="chatScreen.lostFiles"
    defaultMessage="上次關閉應用程式時，有檔案或語音訊息未傳送給客戶。請打開對話重新傳送。"
    english="When the app was closed, a file or voice message had not reached your customer. Please open the conversation and send it again."
  />
)

/** The button of an error dialog that opens the conversation. */
export const openChatAction = ({conversationId, receiver}: {conversationId?: string; receiver?: string}) => ({
  label: <OwnText id="chatScreen.toLostFiles" defaultMessage="打開對話" english="Open chat" />,
  onPress: () =>
    navigationService.navigate({
      routeName: 'ChatScreen',
      params: receiver ? {consumerId: receiver} : {convId: conversationId},
    }),
})
