import {formDrafts} from '@/core'
import type {MediaChange} from '../listChange'
import type {ProfileId} from '../requests'

// The id does not include the language, since both versions show the same photos.
const draftIdOf = (profileId: ProfileId) => `medias-${profileId}`

/** Unsaved changes to a profile's photos, stored on the device. The editor restores them, even after a restart. */
export const unsavedMedias = {
  find: async (profileId: ProfileId) => (await formDrafts.find(draftIdOf(profileId))) as MediaChange | undefined,
  keep: (profileId: ProfileId, change?: MediaChange) => formDrafts.save(draftIdOf(profileId), change && {...change}),
}
