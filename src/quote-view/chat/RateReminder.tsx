import {createContext, useContext, useMemo, useState} from 'react'
import type {PropsWithChildren} from 'react'
import {StyleSheet, Text} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {useStableCallback} from '@/Component/hooks'
import {appColors, typography} from '@/Component/tokens'
import {sendOnce, useMutationWithError} from '@/core'
import {showAlert} from '@/platform/alert'
import type {QuoteChatMessage} from '../messages'
import {getChatSince, inviteToRate} from '../requests'

const ReminderContext = createContext({isBusy: false, remind: () => {}})

interface ReminderProviderProps {
  quoteId: string
  /** Newest first. */
  messages: readonly QuoteChatMessage[]
}

/** Asks the customer for a review. The request lives here, since the message with its button unmounts on scrolling. */
export function ReminderProvider({quoteId, messages, children}: PropsWithChildren<ReminderProviderProps>) {
  const {formatMessage} = useIntl()
  const {mutate, isLoading} = useMutationWithError(
    useRemindOnce(quoteId, messages),
    {
      onSuccess: () =>
        showAlert(
          '',
          formatMessage({id: 'quote.quoteView.chat.systemMessage.rateReminder.success', defaultMessage: '已發送'}),
        ),
      onError: ({errorMessage}) => showAlert('', errorMessage),
    },
    true,
  )
  const value = useMemo(() => ({isBusy: isLoading, remind: () => mutate()}), [isLoading, mutate])
  return <ReminderContext value={value}>{children}</ReminderContext>
}

const countReminders = (messages: readonly QuoteChatMessage[], since: number) =>
  messages.filter(({system, status, timestamp}) => system && status === 'INVITE_RATE' && timestamp >= since).length

/** Each reminder adds a message to the chat. After a lost reply, that message shows that the customer was asked. */
function useRemindOnce(quoteId: string, messages: readonly QuoteChatMessage[]) {
  const latestMessages = useStableCallback(() => messages)
  const [remind] = useState(() => {
    /** The time of the newest message before the first attempt, and how many reminders the chat had from then on. */
    let before: {since: number; count: number} | undefined
    const send = sendOnce<void>(
      () => inviteToRate(quoteId),
      async () => {
        const {data} = await getChatSince(quoteId, before?.since ?? 0)
        return countReminders(data?.messages ?? [], before?.since ?? 0) > (before?.count ?? 0)
      },
    )
    return async () => {
      if (!before) {
        const since = latestMessages()[0]?.timestamp ?? 0
        before = {since, count: countReminders(latestMessages(), since)}
      }
      await send()
      before = undefined
      return {}
    }
  })
  return remind
}

export function RateReminder() {
  const {isBusy, remind} = useContext(ReminderContext)
  return (
    <Touchable disabled={isBusy} onPress={remind} style={styles.button}>
      <Text style={[styles.link, isBusy && styles.busy]}>
        <FormattedMessage id="quote.quoteView.chat.systemMessage.rateReminder" defaultMessage="提醒評價" />
      </Text>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  button: {minHeight: 40, justifyContent: 'center', paddingHorizontal: 16, marginBottom: -8},
  link: {...typography.Small, color: appColors[20], textDecorationLine: 'underline'},
  busy: {opacity: 0.5},
})
