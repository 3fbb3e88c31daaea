/**
 * The screen of one quote: `QuoteViewScreen` shows its price and tags (`components/`), the customer's request, and a
 * chat about the quote (`chat/`). Nothing in the app opens it yet; `routes.ts` says how to open it in the browser.
 *
 * Unlike the conversations in `src/chat/`, this chat has no socket. Messages are sent and fetched by plain requests; a
 * live event (`core/live/`) only announces a new one. `sendAttempt.ts` keeps a message from being sent twice, and
 * `messages.ts` merges what the requests return.
 *
 * The "utility" slice and saga upload photos and check whether users are online. No screen uses them at present.
 */
export {quoteChatReducer} from './slice'
export {chatSaga} from './saga'
export {utilityReducer} from './utilitySlice'
export {utilitySaga} from './utilitySaga'
export {quoteViewRoutes} from './routes'
