import {ok, pageOf, refuse, say, signedOut, text} from '../kit'
import type {Call, Handler, Routes, World} from '../kit'
import {CHAT_OWNER} from '../seeds/chat'
import type {StoredConversation, StoredMessage} from '../seeds/chat'
import type {StoredNotification} from '../seeds/notifications'
import {speak} from '../words'

/** Only the first account has a past. */
const notificationsOf = ({userId, world}: Call) => (userId === CHAT_OWNER ? world.data.notifications.list : [])

const conversationsOf = ({userId, world}: Call) =>
  Object.values(world.data.chat.conversations).filter(({ownerId}) => ownerId === userId)

const asListed = ({content: _content, kind: _kind, targetUrl, ...notification}: StoredNotification, {origin}: Call) =>
  ({...notification, targetUrl: targetUrl.replace(/^\//, `${origin}/`)})

const markViewed = (world: World, id: unknown) => {
  const notification = world.data.notifications.list.find(one => String(one.id) === String(id))
  if (notification) notification.viewed = true
}

const files: Record<string, {zh: string; en: string}> = {
  IMAGE: {zh: '[相片]', en: '[Photo]'},
  VIDEO: {zh: '[影片]', en: '[Video]'},
  AUDIO: {zh: '[語音訊息]', en: '[Voice message]'},
  PDF: {zh: '[文件]', en: '[Document]'},
}

const summaryOf = ({deleted, status, type, message, richMessage}: StoredMessage) => {
  if (deleted) return {zh: '此訊息已刪除', en: 'This message was deleted'}
  if (status === 'SHARE_PHONE') return {zh: '[電話號碼查詢]', en: '[Phone number request]'}
  if (richMessage) return {zh: '[服務資料]', en: '[Service details]'}
  return files[type] ?? message
}

const asRow = ({messages, ...conversation}: StoredConversation) => {
  const last = messages.at(-1)
  const {conversationId, partnerId, partnerName, partnerLogoUrl, categoryLabel, unreadCount} = conversation
  return {
    conversationId,
    partnerId,
    partnerName,
    partnerLogoUrl,
    categoryLabel,
    unreadCount,
    lastMessage: last && summaryOf(last),
    lastMessageSendDate: last?.created,
    lastMessageViewed: last?.viewed,
  }
}

const answerProposal: Handler = call => {
  const {core} = call.world.data
  core.proposals = core.proposals.filter(proposal => String(proposal.id) !== call.params.id)
  return ok(speak(core.proposals, call.locale))
}

/** Which e-mails somebody wants: one record, read and written whole. */
const configRoutes = (path: string, name: 'config' | 'consumerConfig'): Routes => ({
  [`GET ${path}`]: call => (call.userId ? ok(call.world.data.notifications[name]) : signedOut()),
  [`POST ${path}`]: call => {
    if (!call.userId) return signedOut()
    call.world.data.notifications[name] = call.body
    return ok()
  },
})

/** The message centre, the notification centre and the counts on their tabs. */
export const notificationsRoutes: Routes = {
  'GET /api/history/conversation': call => {
    if (!call.userId) return signedOut()
    const keywords = text(call, 'keywords').trim().toLowerCase()
    const profileId = text(call, 'profileId')
    const found = conversationsOf(call)
      .filter(conversation => !profileId || conversation.profileId === profileId)
      .map(asRow)
      .filter(({partnerName, categoryLabel}) =>
        [partnerName.zh, partnerName.en, categoryLabel.zh, categoryLabel.en].some(name => name.toLowerCase().includes(keywords)))
      .sort((one, other) => (other.lastMessageSendDate ?? '').localeCompare(one.lastMessageSendDate ?? ''))
    return pageOf(speak(found, call.locale), call, 20)
  },

  'GET /api/app/messagestatus': call => {
    if (!call.userId) return signedOut()
    const unread = conversationsOf(call).filter(({isQuiet}) => !isQuiet).map(({unreadCount}) => unreadCount)
    return ok({
      unreadChatMessages: unread.reduce((sum, count) => sum + count, 0),
      unreadInsiteMessages: notificationsOf(call).filter(({viewed}) => !viewed).length,
      ...call.world.data.core.unread,
    })
  },

  'GET /api/v2/insite/messages': call => {
    if (!call.userId) return signedOut()
    const type = text(call, 'type')
    if (type === 'act') return ok(speak(call.world.data.core.proposals, call.locale))
    if (text(call, 'top') === 'true') return ok([])
    const wanted = notificationsOf(call).filter(({kind}) => type === 'all' || kind === type)
    return pageOf(speak(wanted.map(one => asListed(one, call)), call.locale), call)
  },

  'GET /api/insite/message/:id': call => {
    if (!call.userId) return signedOut()
    const found = notificationsOf(call).find(({id}) => String(id) === call.params.id)
    if (!found) return refuse('00404', say(call, '找不到此通知。', 'This notification no longer exists.'))
    const {subject, created, content, coverImageUrl} = found
    return ok(speak({subject, created, content, coverImageUrl}, call.locale))
  },

  'POST /api/insite/messages/readall': call => {
    if (!call.userId) return signedOut()
    for (const notification of notificationsOf(call)) notification.viewed = true
    return ok()
  },

  'POST /api/insite/message/:id/delete': call => {
    if (!call.userId) return signedOut()
    const {notifications} = call.world.data
    notifications.list = notifications.list.filter(({id}) => String(id) !== call.params.id)
    return ok()
  },

  'POST /api/insite/message/:id/accept': answerProposal,
  'POST /api/insite/message/:id/reject': answerProposal,

  'POST /api/event': call => {
    const {data} = call.body
    const code = text(call, 'code')
    call.world.data.core.appEvents.push({code, data})
    if (code === 'VN') markViewed(call.world, (data as {id?: unknown} | undefined)?.id)
    return ok()
  },

  ...configRoutes('/api/supplier/notificationconfig', 'config'),
  ...configRoutes('/api/consumer/notificationconfig', 'consumerConfig'),
}
