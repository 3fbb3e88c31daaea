import {formDrafts} from '@/core'
import type {MediaChange} from '../listChange'
import type {ProfileId} from '../requests'

// Not by language: both show the same photos.
const draftOf = (profileId: ProfileId) => `medias-${profileId}`

/** What was done to a profile's photos and is not saved. It waits on the device for the next editor, also in a later run of the app. */
export const unsavedMedias = {
  find: async (profileId: ProfileId) => (await formDrafts.find(draftOf(profileId))) as MediaChange | undefined,
  keep: (profileId: ProfileId, change?: MediaChange) => formDrafts.keep(draftOf(profileId), change && {...change}),
}
