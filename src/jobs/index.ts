export {addNewDealSoldCallback, dealReducer, jobReducer, removeNewDealSoldCallback} from './slice'
export {dealTransactionManageSaga, jobSaga} from './saga'
export type {Job, QuoteTag} from './requests'
