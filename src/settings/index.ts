/**
 * The last home tab, and all that a pro sets up: `account/` and `password/`, linked accounts (`social/`), messages,
 * language, `help/`, and the way out (`deletion/`). `reviews/` sums up what customers said.
 */
export {settingsRoutes, settingsTabRoutes} from './routes'
export {reviewReducer} from './reviews/slice'
export {reviewSaga} from './reviews/saga'
