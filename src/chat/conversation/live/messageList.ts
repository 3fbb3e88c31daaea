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

/**
 * The messages of one open conversation, newest first: pages of the history, what arrives live, and the pro's
 * own copies that the service has not stored yet. Each message stands in it once, wherever it came from.
 */
export function createMessageList(userId: string | undefined) {
  let list: List = []
  let shown: List = []
  const listeners = new Set<() => void>()
  /** History that the list holds already; live changes since then are newer. */
  const merged = new WeakSet<ChatMessage>()
  /** The service's ids of own copies, by local id, and the other way round. */
  const storedAs = new Map<string, MessageKey>()
  const copyOf = new Map<string, string>()
  const confirmed = new Set<string>()

  function change(next: List) {
    list = next
    shown = handleMessageResort(next)
    listeners.forEach(listener => listener())
  }
  const link = (localId: string, messageId: MessageKey) => {
    storedAs.set(localId, messageId)
    copyOf.set(idOf(messageId), localId)
  }
  const serverIdOf = ({_id, messageId = storedAs.get(_id)}: DisplayMessage) =>
    messageId === undefined ? undefined : idOf(messageId)
  const mapped = (message: ChatMessage, index: number): DisplayMessage => {
    const item = mapMessageFormat(message, index, userId)
    const rowKey = copyOf.get(idOf(message.messageId))
    return rowKey ? {...item, rowKey} : item
  }

  return {
    subscribe: (listener: () => void) => {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    shown: () => shown,

    /** Newest first. */
    addOnTop: (items: List) => change([...items, ...list]),

    /** The pro's phone request, known before the service lists it. A newer approval takes the older one's place. */
    addPhoneBubble(message: Omit<ChatMessage, 'messageId'>) {
      const item = {...mapMessageFormat({messageId: '', ...message}, 0, userId), messageId: undefined}
      const isSame = (other: DisplayMessage) =>
        isLocalPhoneBubble(other) && other.viewPhoneStatus?.status === item.viewPhoneStatus?.status
      change([{...item, rowKey: `phone-${message.timestamp}`}, ...list.filter(other => !isSame(other))])
    },

    /**
     * Takes over the loaded history, newest first. Of the copies whose fate is unsure it gives those that
     * arrived after all.
     */
    mergeHistory(messages: readonly ChatMessage[], unsure: readonly string[] = []): Set<string> {
      const known = new Map(list.flatMap(item => {
        const id = serverIdOf(item)
        return id === undefined ? [] : [[id, item] as const]
      }))
      const arrived = new Set<string>()
      // Oldest first on both sides, so that equal texts find each other in order.
      const news = messages.filter(({messageId, senderId}) => senderId === userId && !known.has(idOf(messageId))).reverse()
      for (const localId of unsure) {
        const copy = list.find(({_id}) => _id === localId)
        const at = news.findIndex(({message, attachmentUrl}) =>
          copy?.attachmentUrl ? attachmentUrl === copy.attachmentUrl : message === copy?.text && !attachmentUrl)
        const [found] = at < 0 ? [] : news.splice(at, 1)
        if (!found) continue
        link(localId, found.messageId)
        arrived.add(localId)
      }

      const isReload = messages[0] !== undefined && !merged.has(messages[0])
      const history = new Map<string, DisplayMessage>()
      messages.forEach((message, index) => {
        const id = idOf(message.messageId)
        // Pages overlap when messages arrived between them.
        if (history.has(id)) return
        const item = merged.has(message) ? known.get(id) : undefined
        merged.add(message)
        history.set(id, item ?? mapped(message, index))
      })
      const rest = list.filter(item => {
        const id = serverIdOf(item)
        return !(id !== undefined && history.has(id)) && !(isReload && isLocalPhoneBubble(item))
      })
      change([...rest, ...history.values()])
      return arrived
    },

    /** A message of the customer or of the marketplace, or a change of one. Tells an answer to a phone request. */
    receive(data: ChatMessage): 'answer' | undefined {
      const id = idOf(data.messageId)
      const item = mapped(data, list.length ? list.length + 1 : 0)
      const answer = item.viewPhoneStatus?.status
      // The pro's own phone request stands in the list from the moment of the press.
      if (item.isOwner && (answer === 'wait' || answer === 'yes')) return
      const isListed = list.some(other => serverIdOf(other) === id)
      const next = isListed ? list.map(other => serverIdOf(other) === id ? item : other) : [item, ...list]
      change(next.map(withOwnRead))
      return answer && answer !== 'wait' ? 'answer' : undefined
    },

    has: (localId: string) => list.some(({_id}) => _id === localId),

    /** The service stored a copy. The mark shows with the next `markSent`, once for a burst of answers. */
    confirm(localId: string, messageId: MessageKey) {
      link(localId, messageId)
      confirmed.add(localId)
    },
    markSent: () => change(list.map(item =>
      !item.sent && confirmed.has(item._id) ? {...item, sent: true, messageId: storedAs.get(item._id)} : item)),

    /** The service kept a copy back as risky. */
    flag(localId: string, {messageId, risk, riskDesc}: ChatMessage) {
      link(localId, messageId)
      change(list.map(item => item._id === localId ? {...item, risk, riskDesc} : item))
    },

    setRefused: (localId: string, refused: boolean) =>
      change(list.map(item => item._id === localId ? {...item, refused} : item)),

    markDeleted: (messageId: MessageKey) => change(list.map(item =>
      serverIdOf(item) === idOf(messageId) ? {...item, deleted: true} : item)),
  }
}

export type MessageList = ReturnType<typeof createMessageList>
