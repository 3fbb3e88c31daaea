/**
 * A pro's public page as customers see it: `page/` lays out the `sections/`, which the profile's own forms show as well,
 * with the `gallery/` and the `reviews/`.
 */
export {proPageRoutes} from './routes'
