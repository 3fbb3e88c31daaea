/**
 * The account tab and all settings: `account/`, `password/`, linked social accounts (`social/`), notifications,
 * language, `help/` and account deletion (`deletion/`). `reviews/` shows what customers say about a pro; nothing in the
 * app opens that screen yet.
 */
export {settingsRoutes, settingsTabRoutes} from './routes'
export {reviewReducer} from './reviews/slice'
export {reviewSaga} from './reviews/saga'
