import {useEffect, useState} from 'react'
import {getUser, queryClient, sessionOwner, triggerError, useAppDispatch, useAppSelector} from '@/core'
import type {ChatMessage} from '../../requests'
import {deliver} from './delivery'
import {createMessageList} from './messageList'
import {createOutbox} from './outbox'

/** What a pro has going with one customer: while the conversation is open, and then until all is sent. */
export type Talk = ReturnType<typeof createTalk>

function createTalk(userId: string | undefined) {
  const list = createMessageList(userId)
  const outbox = createOutbox()
  const talk = {
    userId,
    /** Known from the first sign-in on. */
    conversationId: null as string | null,
    list,
    outbox,
    /** Typed and not sent. */
    draft: '',
    keepDraft(text: string) {
      talk.draft = text
    },
    tookHistory(messages: readonly ChatMessage[]) {
      list.mergeHistory(messages, outbox.unansweredIds())
      outbox.settle(list.isStored)
    },
    /** Hears of messages that come when the pro has left, as from an upload that took its time. */
    onLate: undefined as (() => void) | undefined,
    /** Its messages go out without the pro. */
    isDelivered: false,
  }
  return talk
}

// In the cache, so that it goes with its user. It waits for as long as the app runs.
const KEY = 'left-conversations'
queryClient.setQueryDefaults([KEY], {gcTime: Infinity, structuralSharing: false})
const keyOf = ({userId, conversationId}: Pick<Talk, 'userId' | 'conversationId'>) => [KEY, userId, conversationId]

const takeBack = (talk: Talk) => queryClient.removeQueries({queryKey: keyOf(talk), exact: true})

type TellRefusal = (errorMessage?: string) => void

/** Ends when the talk leaves the cache: the pro has come back, has signed out, or everything is sent. */
function sendOn(talk: Talk, onRefused: TellRefusal) {
  talk.isDelivered = true
  const stop = deliver(talk, {onEnd: () => leave(talk, onRefused), onRefused})
  const release = queryClient.getQueryCache().subscribe(({type, query}) => {
    if (type !== 'removed' || query.state.data !== talk) return
    release()
    stop()
    talk.isDelivered = false
  })
}

/** What was written goes out all the same; whoever comes back finds the rest as it was. */
function leave(talk: Talk, onRefused: TellRefusal) {
  takeBack(talk)
  const {outbox, userId, conversationId, draft} = talk
  const isOthersSession = sessionOwner.get() !== userId
  if (!conversationId || isOthersSession || (outbox.isEmpty() && !draft)) return
  queryClient.setQueryData(keyOf(talk), talk)
  if (outbox.isSending()) sendOn(talk, onRefused)
}

/** The talk of an open conversation. Its first sign-in tells which one it is, and brings back what was left there. */
export function useTalk() {
  const dispatch = useAppDispatch()
  const userId = useAppSelector(state => getUser(state)?.userId)
  const [talk, setTalk] = useState(() => createTalk(userId))

  useEffect(() => {
    talk.onLate = undefined
    return () => {
      const goOn = () => leave(talk, errorMessage => dispatch(triggerError({errorMessage})))
      talk.onLate = () => {
        if (!talk.isDelivered) goOn()
      }
      talk.list.keepUnsent()
      goOn()
    }
  }, [talk, dispatch])

  const resume = (conversationId: string | null): Talk => {
    if (talk.conversationId) return talk
    const left = queryClient.getQueryData<Talk>(keyOf({userId: talk.userId, conversationId}))
    if (left) {
      takeBack(left)
      setTalk(left)
      return left
    }
    talk.conversationId = conversationId
    return talk
  }
  return {talk, resume}
}
