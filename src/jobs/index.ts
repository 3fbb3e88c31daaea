/**
 * The pro's work after quoting. The second home tab lists quoted jobs (`quoted/`) and orders, which are deals that
 * customers have bought (`orders/`). `deal/` shows and redeems one order; `redeem/` scans the customer's code.
 *
 * The quoted jobs and the open order live in the store, the list of orders in the query cache. The back end calls an
 * order a "deal transaction", and each redemption of it a "usage".
 */
export {jobReducer} from './quoted/slice'
export {jobSaga} from './quoted/saga'
export {dealReducer} from './orders/slice'
export {dealTransactionManageSaga} from './orders/saga'
export type {DealTransaction} from './orders/requests'
export {ConsumerServiceListScreen, dealRoutes, jobTabRoutes} from './routes'
