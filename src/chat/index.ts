/**
 * Chat with customers, and notifications. `message-centre/` lists the conversations; `conversation/` is the screen of
 * one. `tools/` holds that screen's header, with the price and tags of the quote, requests for the customer's phone
 * number, and the questions about the customer that the pro may answer. `notifications/` is a separate home tab. The
 * quote view (`src/quote-view/`) reuses parts of the conversation, which `tools/index.ts` exports.
 *
 * Messages travel over a WebSocket, and each is sent exactly once, even if the connection breaks. That part is in
 * `conversation/live/`; the comment in its `liveConversations.ts` explains the modules.
 */
export {notificationReducer} from './notifications/slice'
export {notificationSaga} from './notifications/saga'
export {conversationSaga} from './conversation/saga'
export {chatRoutes} from './routes'
export {messageCentreRoutes} from './message-centre/routes'
export {notificationRoutes} from './notifications/routes'
export {fetchAnnouncementHook} from './notifications/requestHooks'
