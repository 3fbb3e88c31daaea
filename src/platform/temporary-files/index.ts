import {Directory, Paths} from 'expo-file-system'
import {Image} from 'expo-image'
import type {TemporaryFiles} from './types'

/** Cache folders where pickers and recorders leave copies, which they never delete. */
const folders = ['ImagePicker', 'ImageManipulator', 'DocumentPicker', 'VideoThumbnails', 'Audio', 'ExpoAudio']

export const temporaryFiles: TemporaryFiles = {
  clear: async () => {
    await Image.clearDiskCache()
    for (const name of folders) {
      const folder = new Directory(Paths.cache, name)
      if (folder.exists) folder.delete()
    }
  },
}

export type * from './types'
