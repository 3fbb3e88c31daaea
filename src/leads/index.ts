/**
 * Leads are customers' requests that the pro can quote on. The flow:
 * 1. `RequestListScreen` lists the leads (`components/`).
 * 2. `RequestViewScreen`, the "lead view", shows one of them (`request-body/`) and the form for a quote (`quote/`).
 * 3. When the quote is sent, the chat with the customer opens. From there, and from the list of quoted jobs,
 *    `RequestDetailScreen` shows the request again (`request-detail/`).
 *
 * `templates/` holds quotes saved for reuse. Comments also mention the "quote view": a screen in `src/quote-view/` that
 * shows the same `request-body/` for a quoted request. Nothing in the app opens it yet.
 *
 * All features use these names for their files, and again in subfolders:
 * - `index.ts` exports all that the rest of the app may import; `routes.ts` names the screens and loads their code
 * - `actions.ts`, `slice.ts`, `saga.ts` and `selectors.ts` keep data in the store, here the list of leads
 * - `queries.ts` keeps data in the query cache, here single requests and quotes
 * - `requests.ts` has the types of the back end's data, and the requests that are sent without a saga
 *
 * The back end has its own names: a lead in the list is a "quote invitation", a customer's request a "project", and a
 * proposal that the pro can accept or decline a "pending action".
 */
export {quoteInvitationReducer, requestDetailReducer, userActionReducer} from './slice'
export {quoteInvitationSaga, requestSaga, userActionSaga} from './saga'
export {quoteTemplateReducer} from './templates/slice'
export {quoteTemplateSaga} from './templates/saga'
export {
  DescriptionSection,
  FormDraft,
  OldRequestDetail,
  PricePickerSection,
  PriceSection,
  quoteTemplateRoutes,
  RequestDetailScreen,
  RequestListScreen,
  requestViewRoutes,
} from './routes'

export {prefetchLeads} from './prefetch'
export {updateCachedProject, updateCachedQuote, useProjectDetail, useQuoteDetail} from './queries'
export {callCustomer, useWhatsappHook} from './contactCustomer'
export {priceOf, priceValuesOf} from './quote/price/priceValues'
export type {PriceValues} from './quote/price/priceValues'
export {priceTypeMessages} from './quote/price/texts'
export type {ProjectDetail, Quote, PriceFields, PriceUnit} from './requests'
