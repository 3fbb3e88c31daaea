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
  if (options.rotation) work.rotate(options.rotation)
  const {width, height} = await work.renderAsync()
  const scale = Math.min(1, options.maxWidth / width, options.maxHeight / height)
  if (scale < 1) work.resize({width: Math.round(width * scale), height: Math.round(height * scale)})
  const picture = await work.renderAsync()
  return picture.saveAsync({format: SaveFormat.JPEG, compress: partOfOne(options.quality), base64: options.base64})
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
  return {uri, type: 'image/jpeg', fileName: `${name.replace(/\.[^.]*$/, '')}.jpg`, base64}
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
    })
    if (answer.canceled) return {didCancel: true}
    return {assets: await Promise.all(answer.assets.map(asset => toAsset(asset, options)))}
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
