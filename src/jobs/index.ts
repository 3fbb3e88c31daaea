export {addDealSoldListen, dealReducer, jobReducer, removeDealSoldListen} from './slice'
export {dealTransactionManageSaga, jobSaga} from './saga'
export type {Job, QuoteTag} from './requests'
export {dealRoutes, jobTabRoutes} from './routes'
