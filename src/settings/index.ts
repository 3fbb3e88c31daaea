export {settingsRoutes, settingsTabRoutes} from './routes'
export {reviewReducer} from './reviews/slice'
export {reviewSaga} from './reviews/saga'
