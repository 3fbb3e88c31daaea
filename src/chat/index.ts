/**
 * Talks with customers, and news. `message-centre/` lists the conversations; `conversation/` is one of them, kept up to
 * date by `live/`; `tools/` work on its quote. `notifications/` are a home tab of their own.
 */
export {notificationReducer} from './notifications/slice'
export {notificationSaga} from './notifications/saga'
export {conversationSaga} from './conversation/saga'
export {chatRoutes} from './routes'
export {messageCentreRoutes} from './message-centre/routes'
export {notificationRoutes} from './notifications/routes'
export {fetchAnnouncementHook} from './notifications/requestHooks'
