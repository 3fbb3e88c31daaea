import {Image, type ImageRef as LoadedPicture} from 'expo-image'
import {ImageManipulator, SaveFormat, type ImageManipulatorContext, type ImageRef} from 'expo-image-manipulator'
import {
  getPendingResultAsync,
  launchCameraAsync,
  launchImageLibraryAsync,
  UIImagePickerControllerQualityType,
  type ImagePickerAsset,
  type ImagePickerOptions,
  type ImagePickerResult,
} from 'expo-image-picker'
import {getThumbnailAsync} from 'expo-video-thumbnails'
import {showAlert} from '../alert'
import {appLanguage} from '../app-language'
import {toFraction} from './toFraction'
import {UNREADABLE} from './types'
import type {PhotoAnswer, PhotoOptions, Photos, PickedAsset} from './types'

type EditPicture<Result> = (context: ImageManipulatorContext, render: () => Promise<ImageRef>) => Promise<Result>

/**
 * Edits a picture, and then releases it right away: full-size pictures would fill the memory long before they are
 * garbage collected.
 */
async function withPicture<Result>(source: string | LoadedPicture, edit: EditPicture<Result>): Promise<Result> {
  const context = ImageManipulator.manipulate(source)
  const resources: {release(): void}[] = [context]
  try {
    return await edit(context, async () => {
      const picture = await context.renderAsync()
      resources.push(picture)
      return picture
    })
  } finally {
    resources.forEach(resource => resource.release())
  }
}

/** The same for a picture that the app has shown: it comes from the image cache. */
async function withCachedPicture<Result>(source: string, edit: EditPicture<Result>): Promise<Result> {
  const cached = await Image.loadAsync(source)
  return withPicture(cached, edit).finally(() => cached.release())
}

interface ShrinkOptions {
  maxWidth: number
  maxHeight: number
  quality: number
  rotation?: number
  base64?: boolean
}

const shrink = (source: string, {maxWidth, maxHeight, quality, rotation, base64}: ShrinkOptions) =>
  withPicture(source, async (context, render) => {
    if (rotation) context.rotate(rotation)
    const original = await render()
    const scale = Math.min(1, maxWidth / original.width, maxHeight / original.height)
    if (scale < 1)
      context.resize({width: Math.round(original.width * scale), height: Math.round(original.height * scale)})
    const picture = scale < 1 ? await render() : original
    return picture.saveAsync({format: SaveFormat.JPEG, compress: toFraction(quality), base64})
  })

const toAsset = async (asset: ImagePickerAsset, options: PhotoOptions): Promise<PickedAsset> => {
  const name = asset.fileName ?? asset.uri.split('/').pop() ?? 'file'
  if (asset.type === 'video') return {uri: asset.uri, type: asset.mimeType ?? 'video/mp4', fileName: name}
  const {uri, base64} = await shrink(asset.uri, {...options, base64: options.includeBase64})
  return {uri, type: 'image/jpeg', fileName: `${name.replace(/\.[^.]*$/, '')}.jpg`, base64}
}

const CHINESE = {question: '你剛才的照片或影片仍未加入。現在使用嗎？', yes: '使用', no: '不使用'}
const ENGLISH = {question: 'What you took or chose just before was not added yet. Use it now?', yes: 'Use it', no: 'No'}

const confirmPendingResult = () =>
  new Promise<boolean>(resolve => {
    const texts = appLanguage.tag.startsWith('zh') ? CHINESE : ENGLISH
    showAlert(
      '',
      texts.question,
      [
        {text: texts.no, style: 'cancel', onPress: () => resolve(false)},
        {text: texts.yes, onPress: () => resolve(true)},
      ],
      {cancelable: false},
    )
  })

/**
 * Android may end the app while its camera is open, and then keeps the photo for the next start. The pro is asked
 * whether to use it, because it may have been meant for another customer.
 */
async function takePendingResult({mediaType}: PhotoOptions, limit: number): Promise<ImagePickerResult | undefined> {
  const pending = await getPendingResultAsync().catch(() => null)
  if (!pending || 'code' in pending || pending.canceled || pending.assets.length > limit) return undefined
  if (mediaType === 'photo' && pending.assets.some(({type}) => type === 'video')) return undefined
  return (await confirmPendingResult()) ? pending : undefined
}

const pick = async (
  launch: (options: ImagePickerOptions) => Promise<ImagePickerResult>,
  options: PhotoOptions,
  limit: number,
): Promise<PhotoAnswer> => {
  let answer: ImagePickerResult
  try {
    answer =
      (await takePendingResult(options, limit)) ??
      (await launch({
        mediaTypes: options.mediaType === 'mixed' ? ['images', 'videos'] : ['images'],
        // The picture is compressed only once, when it is resized afterwards.
        quality: 1,
        videoQuality: UIImagePickerControllerQualityType[options.videoQuality === 'low' ? 'Low' : 'High'],
        videoMaxDuration: options.duration,
        allowsMultipleSelection: limit !== 1,
        selectionLimit: limit,
        // Many iPhones keep only small copies of older photos, and the originals in iCloud.
        shouldDownloadFromNetwork: true,
      }))
  } catch (error) {
    return {errorCode: 'others', errorMessage: error instanceof Error ? error.message : String(error)}
  }
  try {
    if (answer.canceled) return {didCancel: true}
    options.onChosen?.()
    const assets: PickedAsset[] = []
    // One after the other: five large pictures at once are too much for a small phone.
    for (const asset of answer.assets) assets.push(await toAsset(asset, options))
    return {assets}
  } catch {
    return {errorCode: UNREADABLE}
  }
}

export const photos: Photos = {
  fromLibrary: options => pick(launchImageLibraryAsync, options, options.selectionLimit ?? 1),
  fromCamera: options => pick(launchCameraAsync, options, 1),
  resize: async (source, maxWidth, maxHeight, quality, rotation) => ({
    path: (await shrink(source, {maxWidth, maxHeight, quality, rotation})).uri,
  }),
  sizeOf: source =>
    withCachedPicture(source, async (_, render) => {
      const {width, height} = await render()
      return {width, height}
    }),
  crop: (source, {offset, size, displaySize}) =>
    withCachedPicture(source, async (context, render) => {
      context.crop({originX: offset.x, originY: offset.y, ...size}).resize(displaySize)
      const part = await render()
      return {path: (await part.saveAsync({format: SaveFormat.JPEG, compress: 0.9})).uri}
    }),
  videoStill: async uri => (await getThumbnailAsync(uri)).uri,
}

export type * from './types'
