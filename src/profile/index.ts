export {supplierProfileReducer} from './slice'
export {supplierProfileSaga} from './saga'
export type {SupplierProfile} from './requests'
export {profileHeaderRoutes, profileRoutes} from './routes'
