import type {PhotoAnswer, PhotoOptions, Photos, PictureCut, PictureSize} from './types'

export const fakePhotos = {
  /** The next answer of the camera or the library. */
  answer: {didCancel: true} as PhotoAnswer,
  requested: [] as {from: 'library' | 'camera'; options: PhotoOptions}[],
  /** URI of a video's still, or null if none can be made. */
  still: 'file:///still.jpg' as string | null,
  /** The size of every picture, or null if none can be read. */
  size: {width: 1000, height: 800} as PictureSize | null,
  cuts: [] as PictureCut[],
}

const pickFrom = (from: 'library' | 'camera') => async (options: PhotoOptions) => {
  fakePhotos.requested.push({from, options})
  if (fakePhotos.answer.assets) options.onChosen?.()
  return fakePhotos.answer
}

export const photos: Photos = {
  fromLibrary: pickFrom('library'),
  fromCamera: pickFrom('camera'),
  resize: async () => ({path: 'file:///resized.jpg'}),
  sizeOf: async () => {
    if (!fakePhotos.size) throw new Error('The picture cannot be read')
    return fakePhotos.size
  },
  crop: async (_, cut) => {
    fakePhotos.cuts.push(cut)
    return {path: 'file:///cut.jpg'}
  },
  videoStill: async () => {
    if (fakePhotos.still === null) throw new Error('No still can be made')
    return fakePhotos.still
  },
}

export type * from './types'
