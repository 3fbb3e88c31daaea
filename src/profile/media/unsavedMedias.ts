import {formDrafts} from '@/core'
import type {MediaChange} from '../listChange'
import type {ProfileId} from '../requests'

// Without the language: both versions show the same photos.
const draftOf = (profileId: ProfileId) => `medias-${profileId}`

/** Unsaved changes to a profile's photos, kept on the device until the editor opens again, even after a restart. */
export const unsavedMedias = {
  find: async (profileId: ProfileId) => (await formDrafts.find(draftOf(profileId))) as MediaChange | undefined,
  keep: (profileId: ProfileId, change?: MediaChange) => formDrafts.keep(draftOf(profileId), change && {...change}),
}
