import {serviceNow} from '@/Component/texts/dateUtils'
import {queryClient, UniversalTracker} from '@/core'
import type {ErrorRecord} from '@/core'
import {clock} from '@/platform/clock'
import {CONVERSATION_INFO_KEY, CONVERSATION_QUOTE_KEY} from '../../requests'
import type {ChatMessage} from '../../requests'
import {isReadable} from '../messageModel'
import type {DisplayMessage} from '../messageModel'
import type {ReplyFrame} from './chatLine'
import {createHistory, HISTORY_BEHIND_MS} from './history'
import type {HistoryState} from './history'
import {createMessageList, isCopyOf} from './messageList'
import {createOutbox} from './outbox'
import type {LeftMessages, MessageRequest, OwnMessage} from './outbox'

/** Debounces marking messages as sent: a burst of replies, such as after several pictures, changes the list once. */
const MARKING_MS = 300
/** While messages may still turn up in the history, it is read again at least this often. */
const READ_AGAIN_MS = 5000
/** Delays before a failed reading is retried. The first retry comes soon: on a poor connection it mostly succeeds. */
const FIRST_RETRY_MS = 3000
const LATER_RETRY_MS = 30_000
/** How far the service's clocks may differ from one another and, until the history is read, from the phone's. */
const CLOCKS_DIFFER_MS = 10_000

/** Unsent messages, and what a later talk or run of the app needs to know to send each of them only once. */
export interface LeftExchange extends LeftMessages {
  copies: readonly DisplayMessage[]
  /** Ids of the pro's messages that are already stored, so that no copy is mistaken for one of them. */
  known: readonly string[]
}

interface ExchangeOptions {
  /** Asks for the conversation's id when the sign-in reply lacks it. There is none before the first message. */
  findConversation: () => Promise<string | undefined>
  write: (request: MessageRequest) => boolean
  onMessages: (messages: readonly DisplayMessage[]) => void
  onHistory: (state: HistoryState) => void
  /** The service refused a message or the sign-in. */
  onRefused: (errorMessage?: string) => void
  /** The history could not be read. */
  onHistoryFailed: (errorMessage?: string) => void
  /** What is still to be sent may have changed. */
  onProgress: () => void
}

const nothing = () => undefined as void

/** Retries what failed to load about the conversation, now that the service can be reached. */
function loadFailedDetails() {
  for (const name of [CONVERSATION_INFO_KEY, CONVERSATION_QUOTE_KEY]) {
    void queryClient.refetchQueries(
      {queryKey: [name], predicate: ({state}) => state.status === 'error'},
      {cancelRefetch: false},
    )
  }
}

/**
 * Combines what the pro writes, what the socket delivers and what the history holds, so that each message is sent once
 * and shown once, however often the connection breaks.
 */
export function createExchange(userId: string | undefined, options: ExchangeOptions) {
  const list = createMessageList(userId, options.onMessages)
  // In a conversation without messages, whatever turns up later is new, however wrong the phone's clock is.
  const storedUntil = () => (list.newestAt() ?? (history.hasBegun() ? 0 : serviceNow().getTime())) - CLOCKS_DIFFER_MS
  const outbox = createOutbox(options.write, storedUntil)
  const history = createHistory(list, options.onHistory)
  let conversationId: string | undefined
  let line: 'none yet' | 'signed in' | 'ended' = 'none yet'
  let stopMarking = nothing
  let stopReading = nothing
  let stopWaiting = nothing
  /** Counts readings and lost connections: each one makes the earlier readings inconclusive about missing messages. */
  let turn = 0
  /** How many readings in a row have failed. */
  let failures = 0
  /** Messages that were stored after this time may be missing here, because there was no connection. */
  let missingSince: number | undefined
  /** From this time on, the history is sure to include everything that was stored before the sign-in. */
  let completeFrom = Infinity
  /** The history has been read since the last sign-in. */
  let isRead = false
  /** When the service last accepted a message from here. */
  let acceptedAt = -Infinity

  /** Whether the history may still lack the last accepted message. */
  const isFresh = () => clock.now() - acceptedAt < HISTORY_BEHIND_MS

  const readAgainIn = (ms: number) => {
    stopReading = clock.after(ms, () => void readNews())
  }
  /** Reads the missing part of the history, which also shows which messages without a reply have arrived. */
  async function readNews() {
    if (line === 'none yet') return
    const own = ++turn
    const askedAt = clock.now()
    const unsure = outbox.unsure()
    stopReading()
    list.setRefused(
      unsure.map(({id}) => id),
      false,
    )
    const since = Math.min(missingSince ?? Infinity, ...unsure.map(({after = Infinity}) => after))
    try {
      conversationId ??= await options.findConversation()
      const messages = await history.readNewest(conversationId, Number.isFinite(since) ? since : undefined)
      failures = 0
      isRead = true
      list.merge(messages, outbox.unanswered())
      // Without a connection it is not known yet how long an unsure message may still take to arrive.
      const isLastWord = own === turn && line === 'signed in'
      const isComplete = isLastWord && askedAt >= completeFrom
      if (isComplete) missingSince = undefined
      const again = outbox.settle(list.isStored, isLastWord ? askedAt : undefined)
      if (isLastWord && (again !== undefined || !isComplete))
        readAgainIn(Math.min(again ?? completeFrom - clock.now(), READ_AGAIN_MS))
    } catch (error) {
      if (own !== turn) return
      failures += 1
      if (failures === 1) return readAgainIn(FIRST_RETRY_MS)
      // It is unknown whether these arrived. They are shown as unsent, and a press on one reads the history again.
      list.setRefused(
        unsure.map(({id}) => id),
        true,
      )
      outbox.release()
      readAgainIn(LATER_RETRY_MS)
      // Reported once; further attempts fail silently.
      if (failures === 2 && !(isRead && !unsure.length)) reportFailure(error)
    }
    options.onProgress()
  }

  const reportFailure = (error: unknown) => options.onHistoryFailed((error as ErrorRecord).errorMessage)

  function receive(data: ChatMessage) {
    const answer = list.receive(data, outbox.unanswered())
    // An answer may have revealed the customer's number; a message that the pro sent from another device may be the
    // quote.
    if (answer || data.senderId === userId) void queryClient.refetchQueries({queryKey: [CONVERSATION_INFO_KEY]})
  }

  function handleSendReply(data: ChatMessage) {
    // The history may have delivered the message before this reply.
    const listedId = list.localIdFor(data)
    const answered = outbox.answered(message => (listedId ? message.id === listedId : isCopyOf(message, data)))
    const localId = answered ?? listedId ?? outbox.oldestAnswered()
    acceptedAt = clock.now()
    stopWaiting()
    stopWaiting = clock.after(HISTORY_BEHIND_MS, options.onProgress)
    if (!localId || data.system) return receive(data)
    if (data.risk) {
      UniversalTracker.mpEventTrack('Risk Reminder', {business_model: 'Lead', risk_type: '2'})
      list.flag(localId, data)
    } else {
      list.confirm(localId, data)
      stopMarking()
      stopMarking = clock.after(MARKING_MS, list.markSent)
    }
  }

  /** The first message has created the conversation, so that its id and info can now be fetched. */
  function loadNewConversation() {
    void queryClient.refetchQueries({queryKey: [CONVERSATION_INFO_KEY]})
    void readNews()
  }

  function signedIn(id: string | undefined) {
    conversationId = id ?? conversationId
    line = 'signed in'
    isRead = false
    completeFrom = clock.now() + HISTORY_BEHIND_MS
    missingSince ??= list.newestAt()
    outbox.signedIn()
    options.onProgress()
    loadFailedDetails()
    void readNews()
  }

  return {
    list,
    isSending: outbox.isSending,
    /** Whether everything is sent and in the history, so that the next visit needs nothing from this one. */
    isSettled: () => !outbox.isUnsent() && !isFresh(),
    signedIn,
    ended(hasBroken: boolean) {
      line = 'ended'
      turn += 1
      stopReading()
      outbox.lineEnded(hasBroken)
    },
    received({action, data}: ReplyFrame) {
      if (action === 'sendMessage') handleSendReply(data as ChatMessage)
      if (action === 'receiveMessage' && isReadable(data as ChatMessage)) receive(data as ChatMessage)
      if (!conversationId) loadNewConversation()
      loadFailedDetails()
      options.onProgress()
    },
    refused({action, errorMessage}: ReplyFrame) {
      // Takes the refused message out of the outbox: otherwise the next reply would be matched with it.
      const refusedId = action === 'sendMessage' ? outbox.refused(list.isStored) : undefined
      if (refusedId) list.setRefused([refusedId], true)
      options.onRefused(errorMessage)
      options.onProgress()
    },

    /** Shows the copies at once, and sends their requests in order. */
    send(sent: readonly {copy: DisplayMessage; request: MessageRequest}[]) {
      list.addOnTop(sent.map(({copy}) => copy).reverse())
      for (const {copy, request} of sent) outbox.send(request, copy._id)
      options.onProgress()
    },
    /** Retries a message that the service refused, or that may have been lost. */
    sendAgain(localId: string) {
      if (outbox.unsure().some(({id}) => id === localId)) return void readNews()
      list.setRefused([localId], false)
      outbox.sendAgain(localId)
      options.onProgress()
    },
    /** Re-fetches the newest messages and resolves with the whole list; rejects if they can't be fetched. */
    async refresh(): Promise<readonly DisplayMessage[]> {
      await readNews()
      const error = history.error()
      if (error) throw error
      return list.shown()
    },
    readOlder() {
      if (!conversationId || !history.hasBegun()) return void readNews()
      history.readOlder(conversationId).catch(reportFailure)
    },

    left(): LeftExchange {
      const left = outbox.left()
      // The history may show that a message is stored before its reply arrives.
      const isMissing = ({id}: OwnMessage) => !list.isStored(id)
      const unsure = left.unsure.filter(isMissing)
      const refused = left.refused.filter(isMissing)
      const ids = new Set([...unsure, ...left.waiting, ...refused].map(({id}) => id))
      const since = [...[...unsure, ...refused].map(({after = 0}) => after), ...(isFresh() ? [storedUntil()] : [])]
      return {
        ...left,
        unsure,
        refused,
        copies: list.shown().filter(({_id}) => ids.has(_id)),
        known: list.ownSince(Math.min(...since)),
      }
    },
    takeOver({copies, known, ...messages}: LeftExchange) {
      list.takeOver(copies, known)
      if (known.length) acceptedAt = clock.now()
      outbox.takeOver(messages)
      if (line === 'signed in') signedIn(conversationId)
    },
  }
}
