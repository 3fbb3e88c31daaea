import type {ChatMessage, MessageKey} from '../../requests'
import {handleMessageResort, mapMessageFormat} from '../messageModel'
import type {DisplayMessage} from '../messageModel'
import type {OwnMessage} from './outbox'

type List = readonly DisplayMessage[]

/** Ids come as numbers and as texts. */
const idOf = ({messageId}: {messageId: MessageKey}) => String(messageId)

/** A phone request by its number: the bubble of the press and the stored message are one. */
const phoneRequestOf = ({viewPhoneStatus, isOwner}: DisplayMessage) => (isOwner ? viewPhoneStatus?.txId : undefined)

/** Whoever writes has read what stands above. */
function withOwnRead(item: DisplayMessage): DisplayMessage {
  if (!item.isOwner || !item.sent || (item.viewed && item.received)) return item
  return {...item, viewed: true, received: true}
}

/** By the service's clock, and within a second by its numbers. */
const newestFirst = (one: DisplayMessage, other: DisplayMessage) =>
  Number(other.createdAt) - Number(one.createdAt) || Number(other.messageId) - Number(one.messageId) || 0

/** What stands below the first message of a conversation. */
const NOTHING = 'nothing'

const contentOf = ({_id: _, rowKey: _rowKey, ...content}: DisplayMessage) => JSON.stringify(content)

/** What was withdrawn or read stays so: a reply may be older than what came live. Unchanged, it need not be drawn again. */
function renewed(before: DisplayMessage | undefined, now: DisplayMessage): DisplayMessage {
  if (!before) return now
  const next = {
    ...now,
    deleted: now.deleted || before.deleted,
    viewed: now.viewed || before.viewed,
    received: now.received || before.received,
  }
  return contentOf(next) === contentOf(before) ? before : next
}

/** The service may tidy blanks and line ends. */
const words = (text = '') => text.split(/\s+/).filter(Boolean).join(' ')

/** It may also hand out a file from another host, or with a signature. */
const placeOf = (address = '') => address.replace(/^\w+:\/\/[^/]+|[?#].*$/g, '')

export const isCopyOf = ({request}: OwnMessage, {message, attachmentUrl}: ChatMessage) =>
  'message' in request
    ? !attachmentUrl && words(message) === words(String(request.message))
    : placeOf(attachmentUrl) === placeOf(request.attachmentUrl)

/**
 * The messages of one conversation, newest first: pages of the history, what arrives live, and the pro's
 * own copies that the service has not stored yet. Each message stands in it once, wherever it came from.
 */
export function createMessageList(userId: string | undefined, onChange: (shown: List) => void = () => undefined) {
  let list: List = []
  let shown: List = []
  /** Ids of all stored messages that ever stood here. */
  const seen = new Set<string>()
  /** Of them, those that another list has handed on. */
  let knownBefore: readonly string[] = []
  /** The service's ids of own copies, by local id, and the other way round. */
  const storedAs = new Map<string, string>()
  const copyOf = new Map<string, {id: string; writtenAt: Date | undefined}>()
  /** By the ids of phone requests' bubbles and of copies that are not on their way yet: the newest stored message at the time, if known. */
  const madeAfter = new Map<string, string | undefined>()
  let hasHistory = false
  /** Answers whose mark does not show yet. */
  const confirmed = new Map<string, ChatMessage>()

  /** What is on its way stands at the end; what the service does not list keeps its place among the stored ones. */
  function arranged(items: List): List {
    const isApart = (item: DisplayMessage) => Boolean(isBubble(item) || item.refused || item.isUploading)
    const stored = items.filter(item => !isUnsent(item) && !isApart(item)).sort(newestFirst)
    for (const item of items.filter(isApart)) {
      const below =
        madeAfter.get(item._id) ?? stored.map(serverIdOf).find(Boolean) ?? (hasHistory ? NOTHING : undefined)
      madeAfter.set(item._id, below)
      const at = below === NOTHING ? stored.length : stored.findIndex(other => serverIdOf(other) === below)
      stored.splice(Math.max(0, at), 0, item)
    }
    return [...items.filter(item => isUnsent(item) && !isApart(item)), ...stored]
  }
  function change(next: List) {
    list = arranged(next)
    shown = handleMessageResort(list)
    onChange(shown)
  }
  function link(localId: string, message: ChatMessage) {
    const id = idOf(message)
    seen.add(id)
    storedAs.set(localId, id)
    const writtenAt = copyOf.get(id)?.writtenAt ?? list.find(isCopy(localId))?.createdAt
    copyOf.set(id, {id: localId, writtenAt})
  }
  const without = (items: List) => list.filter(({_id}) => !items.some(isCopy(_id)))
  const serverIdOf = ({_id, messageId}: DisplayMessage) =>
    messageId === undefined ? storedAs.get(_id) : String(messageId)
  /** Of a phone request that the service has not listed yet. */
  const isBubble = ({viewPhoneStatus, messageId}: DisplayMessage) =>
    viewPhoneStatus !== undefined && messageId === undefined
  const isUnsent = (item: DisplayMessage) => !item.sent && !isBubble(item) && serverIdOf(item) === undefined
  const isCopy =
    (localId: string) =>
    ({_id}: DisplayMessage) =>
      _id === localId
  const isStoredAs = (message: ChatMessage) => (item: DisplayMessage) => serverIdOf(item) === idOf(message)

  const mapped = (message: ChatMessage, index: number): DisplayMessage => {
    const item = mapMessageFormat(message, index, userId)
    const copy = copyOf.get(idOf(message))
    return copy ? {...item, rowKey: copy.id, writtenAt: copy.writtenAt} : item
  }
  /** In the place of its former self, else as the newest. */
  function put(items: List, data: ChatMessage): List {
    const isSame = isStoredAs(data)
    seen.add(idOf(data))
    const item = mapped(data, items.length ? items.length + 1 : 0)
    return items.some(isSame) ? items.map(other => (isSame(other) ? item : other)) : [item, ...items]
  }

  const timeOf = (message: ChatMessage) => Number(mapMessageFormat(message, 0, userId).createdAt)
  /**
   * Own messages that nobody has seen yet may be copies without an answer. Equal ones find each other in order;
   * what the service stored before the copy was written is another one, whatever it says.
   */
  function claim(messages: readonly ChatMessage[], unanswered: readonly OwnMessage[]) {
    const news = messages.filter(message => message.senderId === userId && !seen.has(idOf(message))).reverse()
    for (const copy of unanswered.filter(({id}) => !storedAs.has(id))) {
      const at = news.findIndex(message => isCopyOf(copy, message) && timeOf(message) >= (copy.after ?? 0))
      const [found] = at < 0 ? [] : news.splice(at, 1)
      if (found) link(copy.id, found)
    }
  }

  const marked = () => {
    const next = list.map(item => {
      const data = confirmed.get(item._id)
      if (!data) return item
      const {messageId, created, createdAt, writtenAt} = mapped(data, 0)
      return {...item, sent: true, refused: undefined, messageId, created, createdAt, writtenAt}
    })
    confirmed.clear()
    return next
  }

  return {
    shown: () => shown,
    /** When the service stored the newest message that is known of, by its own clock. */
    newestAt(): number | undefined {
      const times = list
        .filter(item => item.messageId !== undefined)
        .map(({createdAt}) => Number(createdAt))
        .filter(Boolean)
      return times.length ? Math.max(...times) : undefined
    },
    /** Whether these go back to what was stored before that time. */
    reaches: (messages: readonly ChatMessage[], time: number) => messages.some(message => timeOf(message) < time),

    /** Ids of the pro's own messages that the service stored after that time. */
    ownSince: (time: number): string[] => [
      ...new Set([
        ...knownBefore,
        ...list.flatMap(item =>
          // Before its mark shows, a copy has its time from the phone's own clock.
          item.isOwner && (item.messageId === undefined || Number(item.createdAt) >= time)
            ? (serverIdOf(item) ?? [])
            : [],
        ),
      ]),
    ],
    takeOver(copies: List, known: readonly string[]) {
      knownBefore = [...knownBefore, ...known]
      known.forEach(id => seen.add(id))
      change([...copies, ...list])
    },

    /** Newest first. Those that stand here already get their new content. */
    addOnTop: (items: List) => change([...items, ...without(items)]),
    remove: (items: List) => change(without(items)),

    /** The pro's phone request, known before the service lists it. A newer approval takes the older one's place. */
    addPhoneBubble(message: Omit<ChatMessage, 'messageId'>) {
      const item = {...mapMessageFormat({messageId: '', ...message}, 0, userId), messageId: undefined}
      const {status, txId} = item.viewPhoneStatus ?? {}
      if (list.some(other => phoneRequestOf(other) === txId)) return
      const isFormer = (other: DisplayMessage) =>
        isBubble(other) && status === 'yes' && other.viewPhoneStatus?.status === status
      const _id = `phone-${message.timestamp}`
      change([{...item, _id, rowKey: _id}, ...list.filter(other => !isFormer(other))])
    },

    /**
     * Takes over messages of the history, newest first. The newest ones may hold copies that are without an answer.
     * Tells whether there was anything new.
     */
    merge(messages: readonly ChatMessage[], unanswered: readonly OwnMessage[] = []): boolean {
      const isNew = messages.some(message => !seen.has(idOf(message)))
      hasHistory = true
      claim(messages, unanswered)
      // By the service's clock from here on.
      list = marked()
      const known = new Map(list.map(item => [serverIdOf(item), item]))
      const history = new Map<string | undefined, DisplayMessage>()
      messages.forEach((message, index) => {
        const id = idOf(message)
        seen.add(id)
        // Pages overlap when messages arrived between them.
        if (!history.has(id)) history.set(id, renewed(known.get(id), mapped(message, index)))
      })
      const phoneRequests = new Set([...history.values()].map(phoneRequestOf))
      const rest = list.filter(
        item => !history.has(serverIdOf(item)) && !(isBubble(item) && phoneRequests.has(phoneRequestOf(item))),
      )
      change([...rest, ...history.values()])
      return isNew
    },
    /** Whether the service turned out to have an own message. */
    isStored: (localId: string) => storedAs.has(localId),
    /** The local id of a stored message that was written here. */
    copyOf: (message: ChatMessage) => copyOf.get(idOf(message))?.id,

    /** A message of the customer or of the marketplace, or a change of one. Tells an answer to a phone request. */
    receive(data: ChatMessage, unanswered: readonly OwnMessage[] = []): 'answer' | undefined {
      const {isOwner, system, viewPhoneStatus} = mapMessageFormat(data, 0, userId)
      const answer = viewPhoneStatus?.status
      // The pro's own phone request stands in the list from the moment of the press.
      if (isOwner && (answer === 'wait' || answer === 'yes')) return
      claim([data], unanswered)
      const items = put(list, data)
      change(isOwner || system ? items : items.map(withOwnRead))
      return answer && answer !== 'wait' ? 'answer' : undefined
    },

    /** The service stored a copy. The mark shows with the next `markSent`, once for a burst of answers. */
    confirm(localId: string, data: ChatMessage) {
      const isListed = list.some(isStoredAs(data))
      link(localId, data)
      if (!isListed && list.some(isCopy(localId))) confirmed.set(localId, data)
      // The history was quicker than the answer.
      else
        change(
          put(
            list.filter(item => !isCopy(localId)(item)),
            data,
          ),
        )
    },
    markSent: () => change(marked()),

    /** The service kept a copy back as risky. */
    flag(localId: string, data: ChatMessage) {
      link(localId, data)
      const {risk, riskDesc} = data
      const {created, createdAt} = mapped(data, 0)
      change(list.map(item => (item._id === localId ? {...item, risk, riskDesc, created, createdAt} : item)))
    },

    /** All at once, since they keep their order only together. */
    setRefused(localIds: readonly string[], refused: boolean) {
      localIds.forEach(id => madeAfter.delete(id))
      change(list.map(item => (localIds.includes(item._id) ? {...item, refused} : item)))
    },

    markDeleted: (messageId: MessageKey) =>
      change(list.map(item => (serverIdOf(item) === idOf({messageId}) ? {...item, deleted: true} : item))),
  }
}

export type MessageList = ReturnType<typeof createMessageList>
