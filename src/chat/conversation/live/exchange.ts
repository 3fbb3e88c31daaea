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

/** A burst of answers, as after several pictures, changes the list once. */
const MARKING_MS = 300
/** Between two looks for what may still arrive. */
const LOOK_AGAIN_MS = 5000
/** After a history that could not be read: on a poor line the second attempt mostly succeeds. */
const SOON_MS = 3000
const PAUSE_MS = 30_000
/** Between the clocks of the service's machines, or, where nothing of a history is known, of service and phone. */
const CLOCKS_DIFFER_MS = 10_000

/** What a pro leaves unsent. */
export interface LeftExchange extends LeftMessages {
  copies: readonly DisplayMessage[]
  /** Own messages that are stored: none of them is one of the copies. */
  known: readonly string[]
}

interface ExchangeOptions {
  /** The conversation's id, where a sign-in does not tell it; none before the first message. */
  findConversation: () => Promise<string | undefined>
  write: (request: MessageRequest) => boolean
  onMessages: (messages: readonly DisplayMessage[]) => void
  onHistory: (state: HistoryState) => void
  /** The service would not take a message. */
  onRefused: (errorMessage?: string) => void
  /** The history could not be read. */
  onUnread: (errorMessage?: string) => void
  /** Something was sent, or has got its answer. */
  onProgress: () => void
}

const nothing = () => undefined as void

/** The service answers: time for another look at what did not load. */
function loadFailedDetails() {
  for (const name of [CONVERSATION_INFO_KEY, CONVERSATION_QUOTE_KEY]) {
    void queryClient.refetchQueries(
      {queryKey: [name], predicate: ({state}) => state.status === 'error'},
      {cancelRefetch: false},
    )
  }
}

/**
 * Brings together what the pro writes, what the line tells and what the history holds, so that each message is
 * sent once and shown once, whatever becomes of the lines.
 */
export function createExchange(userId: string | undefined, options: ExchangeOptions) {
  const list = createMessageList(userId, options.onMessages)
  // In a conversation that has just begun whatever turns up is new, however wrong the phone's clock or far its zone.
  const storedUntil = () => (list.newestAt() ?? (history.hasBegun() ? 0 : serviceNow().getTime())) - CLOCKS_DIFFER_MS
  const outbox = createOutbox(options.write, storedUntil)
  const history = createHistory(list, options.onHistory)
  let conversationId: string | undefined
  let line: 'none yet' | 'signed in' | 'ended' = 'none yet'
  let stopMarking = nothing
  let stopReading = nothing
  let stopWaiting = nothing
  /** A line that ends, or a newer reading, takes the last word from the readings before. */
  let turn = 0
  /** Readings in a row that failed. */
  let failures = 0
  /** Messages that were stored after this time may be missing, since a line ended then. */
  let missingSince: number | undefined
  /** From then on the history holds whatever was stored before the sign-in. */
  let completeFrom = Infinity
  /** Since the sign-in the history has been read. */
  let isRead = false
  /** When the service last took an own message. */
  let takenAt = -Infinity

  /** The history may not have the last own message yet. */
  const isFresh = () => clock.now() - takenAt < HISTORY_BEHIND_MS

  const lookAgain = (ms: number) => {
    stopReading = clock.after(ms, () => void readNews())
  }
  /** Reads what is missing, and by it learns what became of messages without an answer. */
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
      // Between two lines nobody knows yet from when on a missing message did not arrive.
      const isLastWord = own === turn && line === 'signed in'
      const isComplete = isLastWord && askedAt >= completeFrom
      if (isComplete) missingSince = undefined
      const again = outbox.settle(list.isStored, isLastWord ? askedAt : undefined)
      if (isLastWord && (again !== undefined || !isComplete))
        lookAgain(Math.min(again ?? completeFrom - clock.now(), LOOK_AGAIN_MS))
    } catch (error) {
      if (own !== turn) return
      failures += 1
      if (failures === 1) return lookAgain(SOON_MS)
      // Nobody knows whether these arrived: the pro may ask for another look.
      list.setRefused(
        unsure.map(({id}) => id),
        true,
      )
      outbox.release()
      lookAgain(PAUSE_MS)
      // Of a further look the pro knows nothing.
      if (failures === 2 && !(isRead && !unsure.length)) tell(error)
    }
    options.onProgress()
  }

  const tell = (error: unknown) => options.onUnread((error as ErrorRecord).errorMessage)

  function receive(data: ChatMessage) {
    const answer = list.receive(data, outbox.unanswered())
    // The customer's number may be shown from now on; what the pro wrote on another device may be the quote.
    if (answer || data.senderId === userId) void queryClient.refetchQueries({queryKey: [CONVERSATION_INFO_KEY]})
  }

  function takeAnswer(data: ChatMessage) {
    // The history may have been quicker.
    const listedId = list.copyOf(data)
    const answered = outbox.answered(message => (listedId ? message.id === listedId : isCopyOf(message, data)))
    const localId = answered ?? listedId ?? outbox.oldestAnswered()
    takenAt = clock.now()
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

  /** A message has begun the conversation. */
  function lookForBegun() {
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
    /** The history tells all: the next visit needs nothing from this one. */
    isSettled: () => !outbox.isUnsent() && !isFresh(),
    signedIn,
    ended(hasBroken: boolean) {
      line = 'ended'
      turn += 1
      stopReading()
      outbox.lineEnded(hasBroken)
    },
    received({action, data}: ReplyFrame) {
      if (action === 'sendMessage') takeAnswer(data as ChatMessage)
      if (action === 'receiveMessage' && isReadable(data as ChatMessage)) receive(data as ChatMessage)
      if (!conversationId) lookForBegun()
      loadFailedDetails()
      options.onProgress()
    },
    refused({action, errorMessage}: ReplyFrame) {
      // The refused message takes its own id along, or the next answer would get it.
      const refusedId = action === 'sendMessage' ? outbox.refused(list.isStored) : undefined
      if (refusedId) list.setRefused([refusedId], true)
      options.onRefused(errorMessage)
      options.onProgress()
    },

    /** The copies show at once. */
    send(sent: readonly {copy: DisplayMessage; request: MessageRequest}[]) {
      list.addOnTop(sent.map(({copy}) => copy).reverse())
      for (const {copy, request} of sent) outbox.send(request, copy._id)
      options.onProgress()
    },
    /** Once more what the service refused, or what got lost on the way. */
    sendAgain(localId: string) {
      if (outbox.unsure().some(({id}) => id === localId)) return void readNews()
      list.setRefused([localId], false)
      outbox.sendAgain(localId)
      options.onProgress()
    },
    /** All messages with the newest ones, for who has to know; rejects when they can't be read. */
    async refresh(): Promise<readonly DisplayMessage[]> {
      await readNews()
      const error = history.error()
      if (error) throw error
      return list.shown()
    },
    readOlder() {
      if (!conversationId || !history.hasBegun()) return void readNews()
      history.readOlder(conversationId).catch(tell)
    },

    left(): LeftExchange {
      const left = outbox.left()
      // The history may be quicker than the answer.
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
      if (known.length) takenAt = clock.now()
      outbox.takeOver(messages)
      if (line === 'signed in') signedIn(conversationId)
    },
  }
}
