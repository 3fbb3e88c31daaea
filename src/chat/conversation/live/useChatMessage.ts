import {useCallback, useEffect, useMemo, useRef, useState, useSyncExternalStore} from 'react'
import {formatDate} from '@/Component/format'
import {getUnixTime} from '@/Component/dateUtils'
import {connectChat, disconnectChat, getUser, queryClient, UniversalTracker, useAppDispatch, useAppSelector, useInfiniteChat} from '@/core'
import {clock} from '@/platform/clock'
import {CONVERSATION_INFO_KEY} from '../../requests'
import type {ChatAttachment, ChatMessage, PhoneRequest, ViewPhoneStatus} from '../../requests'
import type {DisplayMessage} from '../messageModel'
import {createMessageList} from './messageList'
import {useConversationWebSocketHook} from './useConversationWebSocketHook'

const PAGE = 40
/** A burst of answers, as after several pictures, changes the list once. */
const MARKING_MS = 300
const KEPT_MS = 1000

let copies = 0
const newLocalId = () => `own-${clock.now()}-${copies++}`

/** The messages of the open conversation and all that can be done with them. */
export function useChatMessage({consumerId, conversationId}: {consumerId?: string; conversationId?: string}) {
  const dispatch = useAppDispatch()
  const userId = useAppSelector(state => getUser(state)?.userId)
  const [list] = useState(() => createMessageList(userId))
  const messages = useSyncExternalStore(list.subscribe, list.shown)

  const [signIn, setSignIn] = useState({count: 0, unsure: [] as string[]})

  const cancelMarking = useRef<() => void>(undefined)
  useEffect(() => () => cancelMarking.current?.(), [])

  const onMessageReceived = (data: ChatMessage, localId?: string) => {
    if (localId && data.risk) {
      UniversalTracker.mpEventTrack('Risk Reminder', {business_model: 'Lead', risk_type: '2'})
      list.flag(localId, data)
    } else if (localId && list.has(localId) && !data.system) {
      list.confirm(localId, data.messageId)
      cancelMarking.current?.()
      cancelMarking.current = clock.after(MARKING_MS, list.markSent)
    } else if (list.receive(data) === 'answer') {
      // The customer's number may be shown from now on.
      void queryClient.refetchQueries({queryKey: [CONVERSATION_INFO_KEY]})
    }
  }

  const line = useConversationWebSocketHook({
    conversationId,
    receiver: consumerId,
    onMessageReceived,
    onSignedIn: unsure => setSignIn(last => ({count: last.count + 1, unsure})),
  })
  const {currConvId, outbox} = line

  const history = useInfiniteChat<ChatMessage>(
    [`chat-convo-messages-${currConvId}`],
    {url: `/api/conversation/${encodeURIComponent(currConvId ?? '')}/chat/messages`, limit: PAGE},
    false,
    {enabled: false, gcTime: KEPT_MS},
  )
  const {refetch, fetchNextPage: fetchOlder, isFetching, hasNextPage, isError} = history

  // A line that was down may have missed messages: each sign-in reads the history anew.
  useEffect(() => {
    if (!signIn.count) return
    let isLatest = true
    void refetch().then(({data, isSuccess}) => {
      // The reply to a later sign-in tells about these messages too.
      if (!isLatest) return
      if (!isSuccess) return outbox.giveUpUnsure()
      outbox.settle(list.mergeHistory(messagesOf(data), signIn.unsure))
    })
    return () => {
      isLatest = false
    }
  }, [signIn, refetch, list, outbox])

  const fetchNextPage = useCallback(async () => {
    const {data, isSuccess} = await fetchOlder({cancelRefetch: false})
    if (isSuccess) list.mergeHistory(messagesOf(data))
  }, [fetchOlder, list])

  // Polled chat events are for the quote chat; here messages come live.
  useEffect(() => {
    dispatch(connectChat(undefined, () => undefined))
    return () => void dispatch(disconnectChat())
  }, [dispatch])

  const actions = useMemo(() => {
    const own = (fields: Partial<DisplayMessage>): DisplayMessage => {
      const _id = newLocalId()
      return {
        _id,
        rowKey: _id,
        system: false,
        createdAt: new Date(clock.now()),
        sent: false,
        received: false,
        isOwner: true,
        user: {_id: userId ?? ''},
        ...fields,
      }
    }
    const sendText = (text: string) => {
      const copy = own({text})
      outbox.send({message: text}, copy._id)
      return copy
    }
    const sendFile = ({attachmentUrl, data}: ChatAttachment) => {
      const {type, thumbnail, ...details}: Partial<NonNullable<typeof data>> = data ?? {}
      const copy = own({
        type,
        attachmentUrl,
        image: type === 'IMAGE' ? attachmentUrl : undefined,
        video: type === 'VIDEO' ? attachmentUrl : undefined,
        audio: type === 'AUDIO' ? attachmentUrl : undefined,
        thumbnailUrl: thumbnail,
        duration: details.duration,
      })
      outbox.send({attachmentUrl, ...details}, copy._id)
      return copy
    }
    const appendPhoneBubble = (senderId: string, status: ViewPhoneStatus, viewed: boolean) => {
      const now = new Date(clock.now())
      list.addPhoneBubble({
        senderId,
        type: 'TEXT',
        system: true,
        status: 'SHARE_PHONE',
        message: JSON.stringify(status),
        created: formatDate(now, 'yyyy-MM-dd HH:mm:ss'),
        timestamp: getUnixTime(now),
        viewed,
      })
    }
    return {
      onSend: (text: string) => {
        if (text) list.addOnTop([sendText(text)])
      },
      /** The files in their order, then the caption. */
      onSendAttachment: (attachments: readonly ChatAttachment[], caption?: string) => {
        const sent = attachments.map(sendFile)
        if (caption) sent.push(sendText(caption))
        if (sent.length) list.addOnTop(sent.reverse())
      },
      updateDeletedMessage: list.markDeleted,
      /** Shows the number that is known already. */
      appendPhoneRequestApprovedMessage: () => appendPhoneBubble(userId ?? '', {
        status: 'yes',
        systemMessageType: 'viewPhoneStatus',
        txCreatedTime: '2999-12-31 23:59:59',
        txId: getUnixTime(new Date(clock.now())),
      }, true),
      appendPhoneRequestWaitingMessage: ({sender, status, txCreatedTime, txId}: PhoneRequest) =>
        appendPhoneBubble(sender, {status, systemMessageType: 'viewPhoneStatus', txCreatedTime, txId}, false),
    }
  }, [list, outbox, userId])

  return {...line, ...actions, messages, fetchNextPage, hasOlder: hasNextPage || isError, isFetching}
}

const messagesOf = (history: {pages: {data?: object}[]} | undefined) =>
  (history?.pages ?? []).flatMap(({data}) => (data as {messages?: ChatMessage[]} | undefined)?.messages ?? [])
