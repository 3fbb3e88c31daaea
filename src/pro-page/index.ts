/**
 * A pro's public page as customers see it. In this app, pros open it as the preview of their own profile.
 *
 * `page/DedivevEvuDetail` is the page itself: it fetches the profile and renders its `sections/`, with tabs to scroll
 * to them. `gallery/` has the pictures and `reviews/` the reviews. Other features import the parts that they share with
 * the page from `@/pro-page/sections`, because this file is loaded when the app starts.
 */
export {proPageRoutes} from './routes'
