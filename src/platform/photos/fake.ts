import type {PhotoAnswer, PhotoOptions, Photos} from './types'

export const fakePhotos = {
  /** The next answer of the camera or the library. */
  answer: {didCancel: true} as PhotoAnswer,
  asked: [] as {from: 'library' | 'camera'; options: PhotoOptions}[],
  /** A still's address, or null when none can be made. */
  still: 'file:///still.jpg' as string | null,
}

const ask = (from: 'library' | 'camera') => async (options: PhotoOptions) => {
  fakePhotos.asked.push({from, options})
  return fakePhotos.answer
}

export const photos: Photos = {
  fromLibrary: ask('library'),
  fromCamera: ask('camera'),
  resize: async () => ({path: 'file:///resized.jpg'}),
  videoStill: async () => {
    if (fakePhotos.still === null) throw new Error('No still can be made')
    return fakePhotos.still
  },
}

export type * from './types'
