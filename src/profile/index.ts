/**
 * The pro's public profiles. `list/` shows them all; a new one or a draft goes through the wizard of `create/`, any
 * other is changed part by part from `edit/` (with `licences/`, `media/` and `avatar/`); `migrate/` replaces those of the
 * former model. `form/` and `description/` are the fields that they share, `identity/` proves who the pro is.
 * One slice and the workers of `saga/` serve them all; `legacy/` holds what only older screens asked for.
 */
export {supplierProfileReducer} from './slice'
export {supplierProfileSaga} from './saga'
export {searchReducer, searchSaga} from './legacy/search'
export {supplierGalleryReducer, SupplierGallerySaga} from './legacy/gallery'
export {publicProfileReducer} from './legacy/publicProfile'
export type * from './requests'
export {profileHeaderRoutes, profileRoutes} from './routes'
