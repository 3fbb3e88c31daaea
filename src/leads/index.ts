export {quoteInvitationReducer, requestDetailReducer, userActionReducer} from './slice'
export {quoteInvitationSaga, requestSaga, userActionSaga} from './saga'
export {OldRequestDetail, RequestDetailScreen, RequestListScreen, requestViewRoutes} from './routes'

export {callCustomer, useWhatsappHook} from './contactCustomer'
export {checkIsFreeQuote, getRequestIntentionType} from './leadRules'
export type {ProjectDetail, Quote, QuoteInvitation, PriceFields, PriceType, PriceUnit} from './requests'
