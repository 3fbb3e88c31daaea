/**
 * One quote that the pro has sent: the customer's request beside a chat that asks and answers without a live line.
 * `QuoteViewScreen` → `components/` (price, tags, the charge) and `chat/` (the room, its list, its input).
 */
export {quoteChatReducer} from './slice'
export {chatSaga} from './saga'
export {utilityReducer} from './utilitySlice'
export {utilitySaga} from './utilitySaga'
export {quoteViewRoutes} from './routes'
