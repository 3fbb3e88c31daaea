import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {Composer} from '@/chat/tools'
import {Button} from '@/Component/buttons/Button'
import {Touchable} from '@/Component/buttons/Touchable'
import {useCommonLabel} from '@/Component/displayable'
import {AttachSVGIcon, CameraSVGIcon, MessagesSVGIcon, RefreshSVGIcon, SendSVGIcon} from '@/Component/icons'
import {Chip} from '@/Component/texts/Chip'
import {appColors, colorTokens, dimensions, isAndroid, WIDTH} from '@/Component/tokens'
import {ProgressCircle} from '@/Component/waiting/ProgressCircle'
import {sendChat, useAppDispatch, useAppSelector} from '@/core'
import {FileUploader} from '@/core/uploads'
import {showAlert} from '@/platform/alert'
import type {ChatRoomProps} from './ChatRoomScreen'

const MAX_LENGTH = 300

type ChatMessageInputProps = Omit<ChatRoomProps, 'notice'>

/** Sends messages to the customer: text, suggested replies, photos and documents. */
export function ChatMessageInput({
  quoteId,
  acceptButton,
  confirmBidAction,
  refreshContent,
  onTyping,
}: ChatMessageInputProps) {
  const {formatMessage} = useIntl()
  const commonLabel = useCommonLabel()
  const [text, setText] = useState('')
  const replies = useAppSelector(state => state.chat.recReplies)
  const {isSending, unsentFile, send} = useSending(quoteId, sent => {
    // Text that was typed meanwhile stays, for the next message.
    if (sent.isTyped) setText(now => (now.startsWith(sent.message) ? now.slice(sent.message.length).trimStart() : now))
    refreshContent?.()
  })

  const sendText = (message: string, isTyped: boolean) => {
    if (!message.trim() || isSending) return
    const run = () => send({message, isTyped})
    if (confirmBidAction) confirmBidAction(run)
    else run()
  }
  const showFailure = (reason: string) =>
    showAlert(formatMessage({id: 'common.uploadFail', defaultMessage: '上傳失敗'}), reason)
  // Files can be sent once the customer is accepted and the first contact is paid for.
  const areFilesDisabled = Boolean(acceptButton ?? confirmBidAction)
  const uploader = {
    mediaCategory: 'QUOTE',
    disabled: areFilesDisabled || isSending,
    onUploadCompleted: (attachmentUrl: string) => send({attachmentUrl}),
    onError: showFailure,
  }
  const iconColor = areFilesDisabled ? colorTokens.grey20 : colorTokens.black
  return (
    <View style={styles.band}>
      {(replies.length > 0 || unsentFile) && (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          style={styles.replies}
          contentContainerStyle={styles.chips}
        >
          {unsentFile && (
            <Chip
              label={commonLabel('sendAgain')}
              leftIcon={<RefreshSVGIcon width={16} height={16} color={colorTokens.error} />}
              onPress={() => send({attachmentUrl: unsentFile})}
            />
          )}
          {replies.map((reply, index) => (
            <Chip key={index} label={reply} style={styles.chip} onPress={() => sendText(reply, false)} />
          ))}
        </ScrollView>
      )}
      <View style={styles.row}>
        <FileUploader
          {...uploader}
          isFile
          aria-label={formatMessage({id: 'componentV2.giftChat.document', defaultMessage: '文件'})}
        >
          <View style={styles.icon}>
            <AttachSVGIcon width={24} height={24} color={iconColor} />
          </View>
        </FileUploader>
        <FileUploader
          {...uploader}
          aria-label={formatMessage({id: 'componentV2.giftChat.camera', defaultMessage: '相機'})}
        >
          <View style={styles.icon}>
            <CameraSVGIcon width={24} height={24} color={iconColor} />
          </View>
        </FileUploader>
        {acceptButton ? (
          <Button
            color="appColor"
            size="medium"
            containerStyle={styles.accept}
            loading={acceptButton.isBusy}
            disabled={acceptButton.isBusy}
            leftIcon={<MessagesSVGIcon color={colorTokens.white} />}
            onPress={acceptButton.press}
            label={<FormattedMessage id="quote.quoteView.chat.contactBtn" defaultMessage="立即聯繫" />}
          />
        ) : (
          <>
            <Composer
              text={text}
              maxLength={MAX_LENGTH}
              onChange={setText}
              onFocus={() => onTyping(true)}
              onBlur={() => onTyping(false)}
            />
            <Touchable
              aria-label={commonLabel('send')}
              disabled={isSending}
              onPress={() => sendText(text, true)}
              style={styles.send}
            >
              {isSending ? (
                <ProgressCircle size={24} />
              ) : (
                <View style={[styles.circle, !text.trim() && styles.idle]}>
                  <SendSVGIcon width={16} height={16} color={colorTokens.white} />
                </View>
              )}
            </Touchable>
          </>
        )}
      </View>
    </View>
  )
}

type Sent =
  | {message: string; isTyped: boolean; attachmentUrl?: undefined}
  | {attachmentUrl: string; message?: undefined; isTyped?: undefined}

/** Sends one message at a time. The input is cleared only when the message has arrived. */
function useSending(quoteId: string, onArrived: (sent: Sent) => void) {
  const dispatch = useAppDispatch()
  const isSending = useAppSelector(state => state.chat.sendingChat)
  // A failed `SEND_CHAT` sets the error to undefined. Otherwise it is an empty record.
  const hasFailed = useAppSelector(state => state.chat.sendMessageError === undefined)
  const awaited = useRef<Sent>(undefined)
  const [unsentFile, setUnsentFile] = useState<string>()

  const settle = useEffectEvent(() => {
    const sent = awaited.current
    awaited.current = undefined
    if (!sent) return
    if (!hasFailed) onArrived(sent)
    // A file that could not be sent is kept, so that the pro needn't pick and upload it again.
    if (sent.attachmentUrl) setUnsentFile(hasFailed ? sent.attachmentUrl : undefined)
  })
  useEffect(() => {
    if (!isSending) settle()
  }, [isSending])

  const send = (sent: Sent) => {
    awaited.current = sent
    dispatch(sendChat({quoteId, message: sent.message, attachmentUrl: sent.attachmentUrl}))
  }
  return {isSending, unsentFile, send}
}

const styles = StyleSheet.create({
  band: {
    paddingVertical: 8,
    paddingBottom: isAndroid ? 8 : Math.max(8, dimensions.safeAreaBottom),
    rowGap: 8,
    backgroundColor: colorTokens.grey5,
  },
  replies: {flexGrow: 0},
  chips: {columnGap: 8, paddingHorizontal: 16},
  chip: {maxWidth: WIDTH * 0.8},
  row: {flexDirection: 'row', alignItems: 'center', paddingLeft: 6},
  icon: {width: 38, height: 44, alignItems: 'center', justifyContent: 'center'},
  accept: {flex: 1, marginLeft: 8, marginRight: 16},
  send: {width: 50, height: 44, alignItems: 'center', justifyContent: 'center'},
  circle: {
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: appColors.main,
  },
  idle: {backgroundColor: colorTokens.grey20},
})
