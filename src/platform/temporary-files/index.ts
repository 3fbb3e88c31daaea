import {Directory, Paths} from 'expo-file-system'
import {Image} from 'expo-image'
import type {TemporaryFiles} from './types'

/** Where pickers and recorders put their copies. None of them takes one away again. */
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
