import {serviceNow} from '@/Component/texts/dateUtils'
import {lackedSession, queryClient, UniversalTracker} from '@/core'
import type {ErrorRecord} from '@/core'
import {clock} from '@/platform/clock'
import {CONVERSATION_INFO_KEY, CONVERSATION_QUOTE_KEY} from '../../requests'
import type {ChatMessage} from '../../requests'
import {isReadable} from '../messageModel'
import type {DisplayMessage} from '../messageModel'
import type {ReplyFrame} from './chatConnection'
import {createHistory, HISTORY_LAG_MS} from './history'
import type {HistoryState} from './history'
import {createMessageList, isCopyOf} from './messageList'
import {createOutbox} from './outbox'
import type {MessageRequest, OwnMessage, UnsentMessages} from './outbox'

/** Debounces marking messages as sent: a burst of replies, such as after several pictures, changes the list once. */
const MARKING_MS = 300
/** The longest pause before the history is read again, while messages may still turn up in it. */
const LONGEST_READ_PAUSE_MS = 5000
/** Pauses after the history could not be read. The first is short: on a poor connection the retry mostly succeeds. */
const FIRST_RETRY_MS = 3000
const LATER_RETRY_MS = 30_000
/** How far the clocks of the service's machines may differ. Until the history is read, this includes the phone's. */
const CLOCKS_DIFFER_MS = 10_000

/** Unsent messages, with what is needed to show them later and to send each only once. */
export interface SyncSnapshot extends UnsentMessages {
  copies: readonly DisplayMessage[]
  /** Ids of the pro's messages that the service has stored: an unsent message with an equal text is not one of them. */
  known: readonly string[]
}

interface SyncOptions {
  /** Fetches the conversation's id if the sign-in reply lacks it. There is none before the first message. */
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

const noop = () => undefined as void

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
export function createMessageSync(userId: string | undefined, options: SyncOptions) {
  const list = createMessageList(userId, options.onMessages)
  /** The time, by the service's clock, up to which its messages are known here. */
  const storedUntil = () => {
    // The phone's clock may be wrong, so it is used only until the history is read. If that is empty, any message that
    // turns up later is new.
    const newestAt = list.newestAt() ?? (history.hasBegun() ? 0 : serviceNow().getTime())
    return newestAt - CLOCKS_DIFFER_MS
  }
  const outbox = createOutbox(options.write, storedUntil)
  const history = createHistory(list, options.onHistory)
  let conversationId: string | undefined
  let connection: 'none yet' | 'signed in' | 'ended' = 'none yet'
  let cancelMarking = noop
  let cancelReading = noop
  let cancelProgress = noop
  /** Counts readings and lost connections. After each, an earlier reading no longer proves that a message is lost. */
  let generation = 0
  /** How many readings in a row have failed. */
  let failures = 0
  /** Messages that were stored after this time may be missing here, because there was no connection. */
  let missingSince: number | undefined
  /** From this time on, the history is sure to include everything that was stored before the sign-in. */
  let completeFrom = Infinity
  /** Whether the history has been read since the last sign-in. */
  let hasReadHistory = false
  /** When the service last accepted a message from here. */
  let acceptedAt = -Infinity

  /** Whether the last accepted message may still be missing from the history. */
  const historyMayLag = () => clock.now() - acceptedAt < HISTORY_LAG_MS

  const readAgainIn = (ms: number) => {
    cancelReading = clock.after(ms, () => void readMissing())
  }
  /** Reads the missing part of the history. This also shows which of the messages without a reply have arrived. */
  async function readMissing() {
    if (connection === 'none yet') return
    const ownGeneration = ++generation
    const askedAt = clock.now()
    const unsure = outbox.unsure()
    const unsureIds = unsure.map(({id}) => id)
    cancelReading()
    // After an earlier failure they may show as refused.
    list.setRefused(unsureIds, false)
    const since = Math.min(missingSince ?? Infinity, ...unsure.map(({after = Infinity}) => after))
    try {
      conversationId ??= await options.findConversation()
      const messages = await history.readNewest(conversationId, Number.isFinite(since) ? since : undefined)
      failures = 0
      hasReadHistory = true
      list.merge(messages, outbox.unanswered())
      // After a lost connection, only the next sign-in shows how long an unsure message may still take to arrive.
      const isConclusive = ownGeneration === generation && connection === 'signed in'
      const isComplete = isConclusive && askedAt >= completeFrom
      if (isComplete) missingSince = undefined
      const nextReadIn = outbox.settle(list.isStored, isConclusive ? askedAt : undefined)
      if (isConclusive && (nextReadIn !== undefined || !isComplete))
        readAgainIn(Math.min(nextReadIn ?? completeFrom - clock.now(), LONGEST_READ_PAUSE_MS))
    } catch (error) {
      if (ownGeneration !== generation) return
      failures += 1
      if (failures === 1) return readAgainIn(FIRST_RETRY_MS)
      // It is unknown whether these arrived. They show as refused, and retrying one reads the history again.
      list.setRefused(unsureIds, true)
      outbox.resume()
      readAgainIn(LATER_RETRY_MS)
      // Reported once, and only if messages may be missing on the screen or may be unsent.
      if (failures === 2 && (!hasReadHistory || unsure.length > 0)) reportFailure(error)
    }
    options.onProgress()
  }

  const reportFailure = (error: unknown) => {
    // An ended session is reported by the request itself, and the next sign-in reads the history again.
    if (!lackedSession(error)) options.onHistoryFailed((error as ErrorRecord).errorMessage)
  }

  function receive(data: ChatMessage) {
    const isPhoneAnswer = list.receive(data, outbox.unanswered())
    // An answer may have revealed the customer's number; a message that the pro sent from another device may be the
    // quote.
    if (isPhoneAnswer || data.senderId === userId) void queryClient.refetchQueries({queryKey: [CONVERSATION_INFO_KEY]})
  }

  function handleSendReply(data: ChatMessage) {
    // The history may have delivered the message before this reply.
    const listedId = list.localIdFor(data)
    const answeredId = outbox.answered(message => (listedId ? message.id === listedId : isCopyOf(message, data)))
    const localId = answeredId ?? listedId ?? outbox.oldestAnswered()
    acceptedAt = clock.now()
    // By the time of this call the message is sure to be in the history, and `isSettled` can become true.
    cancelProgress()
    cancelProgress = clock.after(HISTORY_LAG_MS, options.onProgress)
    if (!localId || data.system) return receive(data)
    if (data.risk) {
      UniversalTracker.mpEventTrack('Risk Reminder', {business_model: 'Lead', risk_type: '2'})
      list.flag(localId, data)
    } else {
      list.confirm(localId, data)
      cancelMarking()
      cancelMarking = clock.after(MARKING_MS, list.markSent)
    }
  }

  /** The first message has created the conversation, so that its id and info can now be fetched. */
  function loadNewConversation() {
    void queryClient.refetchQueries({queryKey: [CONVERSATION_INFO_KEY]})
    void readMissing()
  }

  function signedIn(id: string | undefined) {
    conversationId = id ?? conversationId
    connection = 'signed in'
    hasReadHistory = false
    completeFrom = clock.now() + HISTORY_LAG_MS
    missingSince ??= list.newestAt()
    outbox.signedIn()
    options.onProgress()
    loadFailedDetails()
    void readMissing()
  }

  return {
    list,
    isSending: outbox.isSending,
    /** Whether everything is sent and in the history, so that the next visit needs nothing from this one. */
    isSettled: () => !outbox.isUnsent() && !historyMayLag(),
    signedIn,
    ended(hasBroken: boolean) {
      connection = 'ended'
      generation += 1
      cancelReading()
      outbox.connectionEnded(hasBroken)
    },
    received({action, data}: ReplyFrame) {
      if (action === 'sendMessage') handleSendReply(data as ChatMessage)
      if (action === 'receiveMessage' && isReadable(data as ChatMessage)) receive(data as ChatMessage)
      if (!conversationId) loadNewConversation()
      loadFailedDetails()
      options.onProgress()
    },
    refused({action, errorMessage}: ReplyFrame) {
      // The refused message no longer waits for a reply: otherwise the next reply could be matched with it.
      const refusedId = action === 'sendMessage' ? outbox.refused(list.isStored) : undefined
      if (refusedId) list.setRefused([refusedId], true)
      options.onRefused(errorMessage)
      options.onProgress()
    },

    /** Shows the copies at once, and sends their requests in order. */
    send(sent: readonly {copy: DisplayMessage; request: MessageRequest}[]) {
      list.addNewest(sent.map(({copy}) => copy).reverse())
      for (const {copy, request} of sent) outbox.send(request, copy._id)
      options.onProgress()
    },
    /** Retries a message that the service refused, or that may have been lost. */
    sendAgain(localId: string) {
      if (outbox.unsure().some(({id}) => id === localId)) return void readMissing()
      list.setRefused([localId], false)
      outbox.sendAgain(localId)
      options.onProgress()
    },
    /**
     * Re-fetches the newest messages and resolves with the full list. Rejects if they can't be fetched. Does nothing
     * before the first sign-in.
     */
    async refresh(): Promise<readonly DisplayMessage[]> {
      await readMissing()
      const error = history.error()
      if (error) throw error
      return list.shown()
    },
    readOlder() {
      if (!conversationId || !history.hasBegun()) return void readMissing()
      history.readOlder(conversationId).catch(reportFailure)
    },

    snapshot(): SyncSnapshot {
      const unsent = outbox.snapshot()
      // The history may show that a message is stored before its reply arrives.
      const isMissing = ({id}: OwnMessage) => !list.isStored(id)
      const unsure = unsent.unsure.filter(isMissing)
      const refused = unsent.refused.filter(isMissing)
      const ids = new Set([...unsure, ...unsent.waiting, ...refused].map(({id}) => id))
      // Messages that were stored earlier can't be mistaken for unsent ones.
      const since = [
        ...[...unsure, ...refused].map(({after = 0}) => after),
        ...(historyMayLag() ? [storedUntil()] : []),
      ]
      return {
        ...unsent,
        unsure,
        refused,
        copies: list.shown().filter(({_id}) => ids.has(_id)),
        known: list.ownSince(Math.min(...since)),
      }
    },
    /** Adds the content of a snapshot. */
    restore({copies, known, ...messages}: SyncSnapshot) {
      list.restore(copies, known)
      // The last known message may still be missing from the history.
      if (known.length) acceptedAt = clock.now()
      outbox.restore(messages)
      if (connection === 'signed in') signedIn(conversationId)
    },
  }
}
