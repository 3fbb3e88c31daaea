/**
 * A pro's work after the quote. The second home tab shows the jobs quoted for (`quoted/`) and the deals that
 * customers bought (`orders/`). A customer's code comes in through `redeem/`; `deal/` shows one sold deal and
 * redeems its next time. What other lazy screens share stands in `components/`.
 */
export {jobReducer} from './quoted/slice'
export {jobSaga} from './quoted/saga'
export {dealReducer} from './orders/slice'
export {dealTransactionManageSaga} from './orders/saga'
export type {DealTransaction} from './orders/requests'
export {ConsumerServiceListScreen, dealRoutes, jobTabRoutes} from './routes'
