/**
 * The pro's public profiles. `list/` shows them all. New and unfinished ones go through the wizard in `create/`. All
 * others are edited section by section (`edit/`, `licences/`), and their photos and videos from the list (`media/`).
 * `migrate/` replaces profiles of the old model. These screens share the fields in `form/` and the text editor in
 * `description/`. `avatar/` replaces the picture of a profile or of the pro. In `identity/` the pro uploads a proof of
 * identity.
 *
 * Photos are saved in two steps: `form/media/` uploads the files, then `saga/medias.ts` saves the profile's list of
 * photos. `media/unsavedMedias.ts` stores unsaved changes on the device. If a save fails, the editor opens with them,
 * and the pro can save again.
 *
 * The profiles live in the store (`slice.ts`, `saga/`), and `requests.ts` describes their fields. `changes.ts`,
 * `listChange.ts` and `create/draftData.ts` work out what a save sends. `legacy/` served older screens; no screen uses
 * it today.
 */
export {supplierProfileReducer} from './slice'
export {supplierProfileSaga} from './saga'
export {searchReducer, searchSaga} from './legacy/search'
export {supplierGalleryReducer, SupplierGallerySaga} from './legacy/gallery'
export {publicProfileReducer} from './legacy/publicProfile'
export type * from './requests'
export {profileHeaderRoutes, profileRoutes} from './routes'
