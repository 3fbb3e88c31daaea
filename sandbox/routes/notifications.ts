import {conversationsOf} from '../conversations'
import {requireSession, ok, pageAddress, pageOf, refuse, localized, paramOf} from '../kit'
import type {Call, Reply, Routes, UserCall} from '../kit'
import {PRO_ID} from '../seeds/accounts'
import type {StoredNotification} from '../seeds/notifications'
import {localize} from '../bilingual'

/** Only pro@example.com has notifications. */
const notificationsOf = ({user, world}: UserCall) => (user.userId === PRO_ID ? world.data.notifications.list : [])

const asListed = ({content: _content, kind: _kind, targetUrl, ...notification}: StoredNotification, call: Call) => ({
  ...notification,
  targetUrl: pageAddress(call, targetUrl),
})

/** Open yes/no questions to pros with a profile. */
const proposalsOf = ({user, world, locale}: UserCall) =>
  localize(user.hasUserSetupProfile ? world.data.core.proposals : [], locale)

const answerProposal = (call: UserCall): Reply => {
  const {core} = call.world.data
  core.proposals = core.proposals.filter(({id}) => String(id) !== call.params.id)
  return ok(proposalsOf(call))
}

/** E-mail preferences: one record, read and written as a whole. */
const configRoutes = (path: string, name: 'config' | 'consumerConfig'): Routes =>
  requireSession({
    [`GET ${path}`]: call => ok(call.world.data.notifications[name]),
    [`POST ${path}`]: call => {
      call.world.data.notifications[name] = call.body
      return ok()
    },
  })

/** The notification centre, proposals above the lead list, and the counts on the tabs. */
export const notificationsRoutes: Routes = {
  ...requireSession({
    'GET /api/app/messagestatus': call => {
      const conversations = conversationsOf(call.world, call.user.userId).filter(({isQuiet}) => !isQuiet)
      return ok({
        unreadChatMessages: conversations.reduce((sum, {unreadCount}) => sum + unreadCount, 0),
        unreadInsiteMessages: notificationsOf(call).filter(({viewed}) => !viewed).length,
        ...call.world.data.core.unread,
      })
    },

    'GET /api/v2/insite/messages': call => {
      const type = paramOf(call, 'type')
      if (type === 'act') return ok(proposalsOf(call))
      const found = notificationsOf(call).filter(({kind}) => type === 'all' || kind === type)
      return pageOf(
        localize(
          found.map(notification => asListed(notification, call)),
          call.locale,
        ),
        call,
      )
    },

    'GET /api/insite/message/:id': call => {
      const found = notificationsOf(call).find(({id}) => String(id) === call.params.id)
      if (!found) return refuse('00404', localized(call, '找不到此通知。', 'This notification no longer exists.'))
      const {subject, created, content, coverImageUrl} = found
      return ok(localize({subject, created, content, coverImageUrl}, call.locale))
    },

    'POST /api/insite/messages/readall': call => {
      for (const notification of notificationsOf(call)) notification.viewed = true
      return ok()
    },

    'POST /api/insite/message/:id/delete': call => {
      const {notifications} = call.world.data
      notifications.list = notifications.list.filter(({id}) => String(id) !== call.params.id)
      return ok()
    },

    'POST /api/insite/message/:id/accept': answerProposal,
    'POST /api/insite/message/:id/reject': answerProposal,
  }),
  ...configRoutes('/api/supplier/notificationconfig', 'config'),
  ...configRoutes('/api/consumer/notificationconfig', 'consumerConfig'),

  // Usage events of the app. "VN" marks a notification as read.
  'POST /api/event': ({body, world}) => {
    const event = body as {code: string; data?: {id?: unknown}}
    world.data.core.appEvents.push({code: event.code, data: event.data})
    const seen =
      event.code === 'VN' && world.data.notifications.list.find(({id}) => String(id) === String(event.data?.id))
    if (seen) seen.viewed = true
    return ok()
  },
}
