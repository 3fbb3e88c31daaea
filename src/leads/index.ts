/**
 * The app's main job: a pro finds a customer's request, reads it and quotes for it. The way through:
 * `RequestListScreen` → `RequestViewScreen` (`request-body/`, then `quote/`) → the customer's conversation.
 * `RequestDetailScreen` shows the request again later; `templates/` are quotes saved for reuse.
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

export {askLeadsAhead} from './ahead'
export {amendProject, amendQuote, hasContent, useProjectDetail, useQuoteDetail} from './queries'
export {callCustomer, useWhatsappHook} from './contactCustomer'
export {priceOf, priceValuesOf} from './quote/price/priceValues'
export type {PriceValues} from './quote/price/priceValues'
export {priceTypeMessages} from './quote/price/texts'
export type {ProjectDetail, Quote, PriceFields, PriceUnit} from './requests'
