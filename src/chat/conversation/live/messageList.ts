import type {ChatMessage, MessageId} from '../../requests'
import {handleMessageResort, mapMessageFormat} from '../messageModel'
import type {DisplayMessage} from '../messageModel'
import type {OwnMessage} from './outbox'

type List = readonly DisplayMessage[]

/** Ids come as numbers or as strings. */
const idOf = ({messageId}: {messageId: MessageId}) => String(messageId)

/** Identifies the pro's phone request, both as the bubble that shows at once and as the stored message. */
const phoneRequestOf = ({viewPhoneStatus, isOwner}: DisplayMessage) => (isOwner ? viewPhoneStatus?.txId : undefined)

/** Marks the pro's message as read: a customer who writes has read everything above. */
function withReadMark(item: DisplayMessage): DisplayMessage {
  if (!item.isOwner || !item.sent || (item.viewed && item.received)) return item
  return {...item, viewed: true, received: true}
}

/** By the service's time and, within the same second, by message id. */
const newestFirst = (one: DisplayMessage, other: DisplayMessage) =>
  Number(other.createdAt) - Number(one.createdAt) || Number(other.messageId) - Number(one.messageId) || 0

/** In `idsAbove`: there was no stored message yet. */
const NOTHING_ABOVE = 'nothing'

const contentOf = ({_id: _, rowKey: _rowKey, ...content}: DisplayMessage) => JSON.stringify(content)

/**
 * Updates a message with its version from the history. It stays withdrawn or read, since the history may be older than
 * what arrived live. An unchanged message stays the same object, so that it is not re-rendered.
 */
function mergeVersions(current: DisplayMessage | undefined, fromHistory: DisplayMessage): DisplayMessage {
  if (!current) return fromHistory
  const merged = {
    ...fromHistory,
    deleted: fromHistory.deleted || current.deleted,
    viewed: fromHistory.viewed || current.viewed,
    received: fromHistory.received || current.received,
  }
  return contentOf(merged) === contentOf(current) ? current : merged
}

/** For comparing texts, in which the service may change whitespace. */
const withoutExtraSpaces = (text = '') => text.split(/\s+/).filter(Boolean).join(' ')

/** For comparing file URLs, which the service may return with another host or a signature. */
const pathOf = (address = '') => address.replace(/^\w+:\/\/[^/]+|[?#].*$/g, '')

/** Whether a stored message has the content of one that was sent from here. */
export const isCopyOf = ({request}: OwnMessage, {message, attachmentUrl}: ChatMessage) =>
  'message' in request
    ? !attachmentUrl && withoutExtraSpaces(message) === withoutExtraSpaces(String(request.message))
    : pathOf(attachmentUrl) === pathOf(request.attachmentUrl)

/**
 * The messages of one conversation, newest first: pages of the history, what arrives live, and "copies", the local
 * versions of what the pro sends until the service has stored it. Each message is listed once, wherever it came from.
 */
export function createMessageList(userId: string | undefined, onChange: (shown: List) => void = () => undefined) {
  let list: List = []
  let shown: List = []
  /** Ids of all stored messages that were ever in this list or in an earlier one. */
  const seen = new Set<string>()
  /** Ids of stored messages that were restored from an earlier list. */
  let knownBefore: readonly string[] = []
  /** For messages that were written on this device: the service's ids by local id, and the reverse. */
  const serverIds = new Map<string, string>()
  const localCopies = new Map<string, {id: string; writtenAt: Date | undefined}>()
  /** Keeps phone request bubbles, uploads and refused copies in place: by local id, the id of the message above. */
  const idsAbove = new Map<string, string | undefined>()
  let hasHistory = false
  /** By local id, the stored messages whose copies are still to be marked as sent. */
  const confirmed = new Map<string, ChatMessage>()

  /** Sorts messages that are being sent as the newest. The other items that are not stored keep their position. */
  function arranged(items: List): List {
    const keepsPosition = (item: DisplayMessage) => Boolean(isBubble(item) || item.refused || item.isUploading)
    const stored = items.filter(item => !isUnsent(item) && !keepsPosition(item)).sort(newestFirst)
    for (const item of items.filter(keepsPosition)) {
      const idAbove =
        idsAbove.get(item._id) ?? stored.map(serverIdOf).find(Boolean) ?? (hasHistory ? NOTHING_ABOVE : undefined)
      idsAbove.set(item._id, idAbove)
      const position =
        idAbove === NOTHING_ABOVE ? stored.length : stored.findIndex(other => serverIdOf(other) === idAbove)
      stored.splice(Math.max(0, position), 0, item)
    }
    return [...items.filter(item => isUnsent(item) && !keepsPosition(item)), ...stored]
  }
  function change(next: List) {
    list = arranged(next)
    shown = handleMessageResort(list)
    onChange(shown)
  }
  /** Records which copy a stored message belongs to. */
  function link(localId: string, message: ChatMessage) {
    const id = idOf(message)
    seen.add(id)
    serverIds.set(localId, id)
    const writtenAt = localCopies.get(id)?.writtenAt ?? list.find(hasId(localId))?.createdAt
    localCopies.set(id, {id: localId, writtenAt})
  }
  const without = (items: List) => list.filter(({_id}) => !items.some(hasId(_id)))
  const serverIdOf = ({_id, messageId}: DisplayMessage) =>
    messageId === undefined ? serverIds.get(_id) : String(messageId)
  /** A phone request that is not in the history yet. */
  const isBubble = ({viewPhoneStatus, messageId}: DisplayMessage) =>
    viewPhoneStatus !== undefined && messageId === undefined
  const isUnsent = (item: DisplayMessage) => !item.sent && !isBubble(item) && serverIdOf(item) === undefined
  const hasId =
    (localId: string) =>
    ({_id}: DisplayMessage) =>
      _id === localId
  const isStoredAs = (message: ChatMessage) => (item: DisplayMessage) => serverIdOf(item) === idOf(message)

  const mapped = (message: ChatMessage, index: number): DisplayMessage => {
    const item = mapMessageFormat(message, index, userId)
    const copy = localCopies.get(idOf(message))
    return copy ? {...item, rowKey: copy.id, writtenAt: copy.writtenAt} : item
  }
  /** Replaces the previous version of a message, or adds it as the newest. */
  function put(items: List, data: ChatMessage): List {
    const isSame = isStoredAs(data)
    seen.add(idOf(data))
    const item = mapped(data, items.length ? items.length + 1 : 0)
    return items.some(isSame) ? items.map(other => (isSame(other) ? item : other)) : [item, ...items]
  }

  const timeOf = (message: ChatMessage) => Number(mapMessageFormat(message, 0, userId).createdAt)
  /**
   * Matches the pro's stored messages that are new here with copies that had no reply: oldest first, by content, and
   * only those that were stored after the copy was written.
   */
  function matchCopies(messages: readonly ChatMessage[], unanswered: readonly OwnMessage[]) {
    const newMessages = messages.filter(message => message.senderId === userId && !seen.has(idOf(message))).reverse()
    for (const copy of unanswered.filter(({id}) => !serverIds.has(id))) {
      const stored = newMessages.find(message => isCopyOf(copy, message) && timeOf(message) >= (copy.after ?? 0))
      if (!stored) continue
      newMessages.splice(newMessages.indexOf(stored), 1)
      link(copy.id, stored)
    }
  }

  /** The list, with the confirmed copies marked as sent. */
  const withConfirmed = () => {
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
    /** When the newest known message was stored, by the service's clock. */
    newestAt(): number | undefined {
      const times = list
        .filter(item => item.messageId !== undefined)
        .map(({createdAt}) => Number(createdAt))
        .filter(Boolean)
      return times.length ? Math.max(...times) : undefined
    },
    /** Whether any of these messages was stored before that time. */
    reaches: (messages: readonly ChatMessage[], time: number) => messages.some(message => timeOf(message) < time),

    /** Ids of the pro's messages that the service stored after that time, and of all that were restored as known. */
    ownSince: (time: number): string[] => [
      ...new Set([
        ...knownBefore,
        ...list.flatMap(item =>
          // Until it is marked as sent, a copy has a time from the phone's clock, which can't be compared.
          item.isOwner && (item.messageId === undefined || Number(item.createdAt) >= time)
            ? (serverIdOf(item) ?? [])
            : [],
        ),
      ]),
    ],
    /** Adds what an earlier list had: unsent copies, and the ids of stored messages. */
    restore(copies: List, known: readonly string[]) {
      knownBefore = [...knownBefore, ...known]
      known.forEach(id => seen.add(id))
      change([...copies, ...list])
    },

    /** Adds items, newest first. Those that are already in the list are replaced. */
    addNewest: (items: List) => change([...items, ...without(items)]),
    remove: (items: List) => change(without(items)),

    /** Shows a phone request before the service lists it. Of the bubbles with the number, only the latest stays. */
    addPhoneBubble(message: Omit<ChatMessage, 'messageId'>) {
      const item = {...mapMessageFormat({messageId: '', ...message}, 0, userId), messageId: undefined}
      const {status, txId} = item.viewPhoneStatus ?? {}
      if (list.some(other => phoneRequestOf(other) === txId)) return
      const isReplaced = (other: DisplayMessage) =>
        isBubble(other) && status === 'yes' && other.viewPhoneStatus?.status === status
      const _id = `phone-${message.timestamp}`
      change([{...item, _id, rowKey: _id}, ...list.filter(other => !isReplaced(other))])
    },

    /**
     * Adds messages of the history, newest first, and matches them with copies that had no reply. Returns whether any
     * of them was new.
     */
    merge(messages: readonly ChatMessage[], unanswered: readonly OwnMessage[] = []): boolean {
      const isNew = messages.some(message => !seen.has(idOf(message)))
      hasHistory = true
      matchCopies(messages, unanswered)
      // Gives sent copies the service's time, by which the list is sorted.
      list = withConfirmed()
      const known = new Map(list.map(item => [serverIdOf(item), item]))
      const history = new Map<string | undefined, DisplayMessage>()
      messages.forEach((message, index) => {
        const id = idOf(message)
        seen.add(id)
        // Pages overlap when messages arrived between them.
        if (!history.has(id)) history.set(id, mergeVersions(known.get(id), mapped(message, index)))
      })
      const phoneRequests = new Set([...history.values()].map(phoneRequestOf))
      const rest = list.filter(
        item => !history.has(serverIdOf(item)) && !(isBubble(item) && phoneRequests.has(phoneRequestOf(item))),
      )
      change([...rest, ...history.values()])
      return isNew
    },
    /** Whether a message that was written on this device is known to be stored. */
    isStored: (localId: string) => serverIds.has(localId),
    /** The local id of a stored message, if it was written on this device. */
    localIdFor: (message: ChatMessage) => localCopies.get(idOf(message))?.id,

    /** Adds or updates a message that arrives live. Returns whether it answers a phone request. */
    receive(data: ChatMessage, unanswered: readonly OwnMessage[] = []): boolean {
      const {isOwner, system, viewPhoneStatus} = mapMessageFormat(data, 0, userId)
      const phoneStatus = viewPhoneStatus?.status
      // The pro's own phone request is already in the list, since the button was pressed.
      if (isOwner && (phoneStatus === 'wait' || phoneStatus === 'yes')) return false
      matchCopies([data], unanswered)
      const items = put(list, data)
      change(isOwner || system ? items : items.map(withReadMark))
      return Boolean(phoneStatus) && phoneStatus !== 'wait'
    },

    /** The service has stored a copy. The next `markSent` marks it as sent, together with others of the same burst. */
    confirm(localId: string, data: ChatMessage) {
      const isListed = list.some(isStoredAs(data))
      link(localId, data)
      if (!isListed && list.some(hasId(localId))) {
        confirmed.set(localId, data)
        return
      }
      // The history has already delivered the message: it replaces the copy.
      const others = list.filter(({_id}) => _id !== localId)
      change(put(others, data))
    },
    markSent: () => change(withConfirmed()),

    /** The service flagged a copy as risky. */
    flag(localId: string, data: ChatMessage) {
      link(localId, data)
      const {risk, riskDesc} = data
      const {created, createdAt} = mapped(data, 0)
      change(list.map(item => (item._id === localId ? {...item, risk, riskDesc, created, createdAt} : item)))
    },

    /** Takes all ids at once: changed one by one, the messages would lose their order. */
    setRefused(localIds: readonly string[], refused: boolean) {
      localIds.forEach(id => idsAbove.delete(id))
      change(list.map(item => (localIds.includes(item._id) ? {...item, refused} : item)))
    },

    markDeleted: (messageId: MessageId) =>
      change(list.map(item => (serverIdOf(item) === idOf({messageId}) ? {...item, deleted: true} : item))),
  }
}

export type MessageList = ReturnType<typeof createMessageList>
