import type {ChatMessage, MessageKey} from '../../requests'
import {handleMessageResort, mapMessageFormat} from '../messageModel'
import type {DisplayMessage} from '../messageModel'

type List = readonly DisplayMessage[]

/** Ids come as numbers and as texts. */
const idOf = (messageId: MessageKey) => String(messageId)

const isLocalPhoneBubble = ({viewPhoneStatus, messageId}: DisplayMessage) => viewPhoneStatus !== undefined && !messageId

/** Whoever writes has read what stands above. */
function withOwnRead(item: DisplayMessage): DisplayMessage {
  if (!item.isOwner || !item.sent || (item.viewed && item.received)) return item
  return {...item, viewed: true, received: true}
}

/** By the service's clock, and within a second by its numbers. */
const newestFirst = (one: DisplayMessage, other: DisplayMessage) =>
  Number(other.createdAt) - Number(one.createdAt) || Number(other.messageId) - Number(one.messageId) || 0

const isCopyOf = (copy: DisplayMessage, {message, attachmentUrl}: ChatMessage) =>
  copy.attachmentUrl ? attachmentUrl === copy.attachmentUrl : message === copy.text && !attachmentUrl

/**
 * The messages of one open conversation, newest first: pages of the history, what arrives live, and the pro's
 * own copies that the service has not stored yet. Each message stands in it once, wherever it came from.
 */
export function createMessageList(userId: string | undefined) {
  let list: List = []
  let shown: List = []
  const listeners = new Set<() => void>()
  /** Pages that the list holds already; live changes since then are newer. */
  const merged = new WeakSet<ChatMessage>()
  /** Ids of all stored messages that ever stood here. */
  const seen = new Set<string>()
  /** The service's ids of own copies, by local id, and the other way round. */
  const storedAs = new Map<string, string>()
  const copyOf = new Map<string, string>()
  /** Answers whose mark does not show yet. */
  const confirmed = new Map<string, ChatMessage>()

  function change(next: List) {
    list = next
    shown = handleMessageResort(next)
    listeners.forEach(listener => listener())
  }
  function link(localId: string, {messageId}: ChatMessage) {
    const id = idOf(messageId)
    seen.add(id)
    storedAs.set(localId, id)
    copyOf.set(id, localId)
  }
  const serverIdOf = ({_id, messageId}: DisplayMessage) => messageId === undefined ? storedAs.get(_id) : idOf(messageId)
  const isCopy = (localId: string) => ({_id}: DisplayMessage) => _id === localId
  const isStoredAs = ({messageId}: ChatMessage) => (item: DisplayMessage) => serverIdOf(item) === idOf(messageId)

  const mapped = (message: ChatMessage, index: number): DisplayMessage => {
    const item = mapMessageFormat(message, index, userId)
    const rowKey = copyOf.get(idOf(message.messageId))
    return rowKey ? {...item, rowKey} : item
  }
  /** In the place of its former self, else as the newest. */
  function put(items: List, data: ChatMessage): List {
    const isSame = isStoredAs(data)
    seen.add(idOf(data.messageId))
    const item = mapped(data, items.length ? items.length + 1 : 0)
    return items.some(isSame) ? items.map(other => isSame(other) ? item : other) : [item, ...items]
  }

  return {
    subscribe: (listener: () => void) => {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    shown: () => shown,
    /** Nobody looks at it any more: what the service holds is read again next time. */
    keepUnsent: () => change(list.filter(item => !item.sent && serverIdOf(item) === undefined)),

    /** Newest first. */
    addOnTop: (items: List) => change([...items, ...list]),

    /** The pro's phone request, known before the service lists it. A newer approval takes the older one's place. */
    addPhoneBubble(message: Omit<ChatMessage, 'messageId'>) {
      const item = {...mapMessageFormat({messageId: '', ...message}, 0, userId), messageId: undefined}
      const isSame = (other: DisplayMessage) =>
        isLocalPhoneBubble(other) && other.viewPhoneStatus?.status === item.viewPhoneStatus?.status
      change([{...item, rowKey: `phone-${message.timestamp}`}, ...list.filter(other => !isSame(other))])
    },

    /** Takes over the loaded history, newest first. It may hold copies that are still without an answer. */
    mergeHistory(messages: readonly ChatMessage[], unanswered: readonly string[] = []) {
      // Oldest first on both sides, so that equal texts find each other in order.
      const news = messages.filter(({messageId, senderId}) => senderId === userId && !seen.has(idOf(messageId))).reverse()
      for (const localId of unanswered) {
        const copy = list.find(isCopy(localId))
        const at = copy ? news.findIndex(message => isCopyOf(copy, message)) : -1
        const [found] = at < 0 ? [] : news.splice(at, 1)
        if (found) link(localId, found)
      }

      const isReload = messages[0] !== undefined && !merged.has(messages[0])
      const known = new Map(list.map(item => [serverIdOf(item), item]))
      const history = new Map<string | undefined, DisplayMessage>()
      messages.forEach((message, index) => {
        const id = idOf(message.messageId)
        // Pages overlap when messages arrived between them.
        if (history.has(id)) return
        const item = merged.has(message) ? known.get(id) : undefined
        merged.add(message)
        seen.add(id)
        history.set(id, item ?? mapped(message, index))
      })

      const rest = list.filter(item => !history.has(serverIdOf(item)) && !(isReload && isLocalPhoneBubble(item)))
      const isUnsent = (item: DisplayMessage) => serverIdOf(item) === undefined
      // New messages push older ones off the pages that were read; those keep their place above them.
      const stored = [...rest.filter(item => !isUnsent(item)), ...history.values()].sort(newestFirst)
      change([...rest.filter(isUnsent), ...stored])
    },
    /** Whether the service turned out to have an own message. */
    isStored: (localId: string) => storedAs.has(localId),

    /** A message of the customer or of the marketplace, or a change of one. Tells an answer to a phone request. */
    receive(data: ChatMessage): 'answer' | undefined {
      const {isOwner, viewPhoneStatus} = mapMessageFormat(data, 0, userId)
      const answer = viewPhoneStatus?.status
      // The pro's own phone request stands in the list from the moment of the press.
      if (isOwner && (answer === 'wait' || answer === 'yes')) return
      change(put(list, data).map(withOwnRead))
      return answer && answer !== 'wait' ? 'answer' : undefined
    },

    /** The service stored a copy. The mark shows with the next `markSent`, once for a burst of answers. */
    confirm(localId: string, data: ChatMessage) {
      const isListed = list.some(isStoredAs(data))
      link(localId, data)
      if (!isListed && list.some(isCopy(localId))) confirmed.set(localId, data)
      // The history was quicker than the answer.
      else change(put(list.filter(item => !isCopy(localId)(item)), data))
    },
    markSent() {
      change(list.map(item => {
        const data = confirmed.get(item._id)
        if (!data) return item
        const {messageId, created, createdAt} = mapped(data, 0)
        return {...item, sent: true, messageId, created, createdAt}
      }))
      confirmed.clear()
    },

    /** The service kept a copy back as risky. */
    flag(localId: string, data: ChatMessage) {
      link(localId, data)
      const {risk, riskDesc} = data
      change(list.map(item => item._id === localId ? {...item, risk, riskDesc} : item))
    },

    setRefused: (localId: string, refused: boolean) =>
      change(list.map(item => item._id === localId ? {...item, refused} : item)),

    markDeleted: (messageId: MessageKey) => change(list.map(item =>
      serverIdOf(item) === idOf(messageId) ? {...item, deleted: true} : item)),
  }
}

export type MessageList = ReturnType<typeof createMessageList>
