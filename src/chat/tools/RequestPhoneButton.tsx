import {useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text} from 'react-native'
import {useStableCallback} from '@/Component/hooks'
import {TelephoneSVGIcon} from '@/Component/icons'
import {ProgressCircle} from '@/Component/waiting/ProgressCircle'
import {Touchable} from '@/Component/buttons/Touchable'
import {appColors, typography} from '@/Component/tokens'
import {queryClient, sendOnce, triggerSnackbar, UniversalTracker, useAppDispatch, useMutationWithError} from '@/core'
import {useChatScreen} from '../conversation/ChatScreenContext'
import {chatScreenMessages} from '../conversation/texts'
import {CONVERSATION_INFO_KEY} from '../requests'
import {phoneStateOf} from './PhoneRequestBubble'
import {phoneRequestBubbleMessages} from './phoneTexts'
import {requestCustomerPhone} from './requests'

interface RequestPhoneButtonProps {
  convId: string | undefined
  requestId: string
}

/** Asks the customer for the phone number, or shows the number if the customer has already shared it. */
export function RequestPhoneButton({convId, requestId}: RequestPhoneButtonProps) {
  const {consumerId, consumerCountryCode, consumerPhone, appendPhoneRequestApprovedMessage} = useChatScreen()
  const dispatch = useAppDispatch()
  const {sendRequest, isWaiting} = usePhoneRequest(convId, requestId)
  const {mutate, isLoading} = useMutationWithError(async () => {
    if (await isWaiting()) {
      dispatch(triggerSnackbar(<FormattedMessage {...phoneRequestBubbleMessages.waitingConsumerReply} />, null, true))
      return {}
    }
    await sendRequest()
    void queryClient.refetchQueries({queryKey: [CONVERSATION_INFO_KEY]})
    return {}
  })
  const onPress = () => {
    UniversalTracker.mpEventTrack('Phone Inquiries', {business_model: 'Lead', consumer_id: consumerId})
    if (consumerCountryCode && consumerPhone) appendPhoneRequestApprovedMessage()
    else mutate()
  }
  return (
    <Touchable onPress={onPress} disabled={isLoading} style={styles.button}>
      {isLoading ? <ProgressCircle size={20} /> : <TelephoneSVGIcon width={20} height={20} color={appColors.main} />}
      <Text maxFontSizeMultiplier={1} style={styles.label}>
        <FormattedMessage {...chatScreenMessages.requestCustomerPhone} />
      </Text>
    </Touchable>
  )
}

/**
 * `isWaiting` checks whether an earlier request, perhaps from another phone, still waits for the customer's answer.
 * `sendRequest` sends a new one, but not again if the last one arrived and only its reply was lost.
 */
function usePhoneRequest(convId: string | undefined, requestId: string) {
  const {appendPhoneRequestWaitingMessage, refreshMessages} = useChatScreen()
  const send = useStableCallback(async () => {
    const {data} = await requestCustomerPhone(convId, requestId)
    if (data) appendPhoneRequestWaitingMessage(data)
  })
  const isWaiting = useStableCallback(async () => {
    const messages = await refreshMessages()
    return messages.some(({viewPhoneStatus}) => viewPhoneStatus && phoneStateOf(viewPhoneStatus) === 'wait')
  })
  const [sendRequest] = useState(() => sendOnce<void>(send, isWaiting))
  return {sendRequest, isWaiting}
}

const styles = StyleSheet.create({
  button: {alignItems: 'center', justifyContent: 'center', rowGap: 2, maxWidth: 84, minHeight: 44, flexShrink: 0},
  label: {...typography.Micro, textAlign: 'center'},
})
