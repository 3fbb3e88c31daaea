import {File} from 'expo-file-system'
import {ImageManipulator, SaveFormat} from 'expo-image-manipulator'
import {
  launchCameraAsync, launchImageLibraryAsync, UIImagePickerControllerQualityType,
  type ImagePickerAsset, type ImagePickerOptions, type ImagePickerResult,
} from 'expo-image-picker'
import {getThumbnailAsync} from 'expo-video-thumbnails'
import type {PhotoAnswer, PhotoOptions, Photos, PickedAsset} from './types'

/** Quality as a part of one; some callers count to a hundred. */
const partOfOne = (quality: number) => (quality > 1 ? quality / 100 : quality)

const shrink = async (
  source: string,
  options: {maxWidth: number; maxHeight: number; quality: number; rotation?: number; base64?: boolean},
) => {
  const work = ImageManipulator.manipulate(source)
  // Whole pictures fill the memory long before the phone would tidy up by itself.
  const held: {release(): void}[] = [work]
  const render = async () => {
    const picture = await work.renderAsync()
    held.push(picture)
    return picture
  }
  try {
    if (options.rotation) work.rotate(options.rotation)
    const whole = await render()
    const scale = Math.min(1, options.maxWidth / whole.width, options.maxHeight / whole.height)
    if (scale < 1) work.resize({width: Math.round(whole.width * scale), height: Math.round(whole.height * scale)})
    const picture = scale < 1 ? await render() : whole
    return await picture.saveAsync({format: SaveFormat.JPEG, compress: partOfOne(options.quality), base64: options.base64})
  } finally {
    held.forEach(one => one.release())
  }
}

const toAsset = async (asset: ImagePickerAsset, options: PhotoOptions): Promise<PickedAsset> => {
  const name = asset.fileName ?? asset.uri.split('/').pop() ?? 'file'
  if (asset.type === 'video') {
    return {
      uri: asset.uri,
      type: asset.mimeType ?? 'video/mp4',
      fileName: name,
      fileSize: asset.fileSize,
      duration: asset.duration ?? undefined,
    }
  }
  const {uri, base64} = await shrink(asset.uri, {...options, base64: options.includeBase64})
  return {uri, type: 'image/jpeg', fileName: `${name.replace(/\.[^.]*$/, '')}.jpg`, fileSize: new File(uri).size, base64}
}

const pick = async (
  launch: (options: ImagePickerOptions) => Promise<ImagePickerResult>,
  options: PhotoOptions,
  limit: number,
): Promise<PhotoAnswer> => {
  try {
    const answer = await launch({
      mediaTypes: options.mediaType === 'mixed' ? ['images', 'videos'] : ['images'],
      // The picture is made smaller afterwards, once.
      quality: 1,
      videoQuality: UIImagePickerControllerQualityType[options.videoQuality === 'low' ? 'Low' : 'High'],
      videoMaxDuration: options.duration,
      allowsMultipleSelection: limit !== 1,
      selectionLimit: limit,
      // Many iPhones keep only small copies of older photos.
      shouldDownloadFromNetwork: true,
    })
    if (answer.canceled) return {didCancel: true}
    const assets: PickedAsset[] = []
    // One after the other: five large pictures at once are too much for a small phone.
    for (const asset of answer.assets) assets.push(await toAsset(asset, options))
    return {assets}
  } catch (error) {
    return {errorCode: 'others', errorMessage: error instanceof Error ? error.message : 'The file cannot be read'}
  }
}

export const photos: Photos = {
  fromLibrary: options => pick(launchImageLibraryAsync, options, options.selectionLimit ?? 1),
  fromCamera: options => pick(launchCameraAsync, options, 1),
  resize: async (source, maxWidth, maxHeight, quality, rotation) => ({
    path: (await shrink(source, {maxWidth, maxHeight, quality, rotation})).uri,
  }),
  videoStill: async uri => (await getThumbnailAsync(uri)).uri,
}

export type * from './types'
