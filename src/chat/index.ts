export {notificationReducer} from './notifications/slice'
export {notificationSaga} from './notifications/saga'
