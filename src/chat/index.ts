export {notificationReducer} from './notifications/slice'
export {notificationSaga} from './notifications/saga'
export {chatRoutes} from './routes'
export {messageCentreRoutes} from './message-centre/routes'
export {notificationRoutes} from './notifications/routes'

export {checkIsAnonymousUser} from './conversation/messageModel'
export {CONVERSATION_INFO_KEY} from './requests'
export type {ChatMessage, ConversationInfo, DealTransaction, Quote, RichMessage} from './requests'
