import {device} from '@/platform/device'
import {type PickedDocument as SystemDocument, documents} from '@/platform/documents'
import {type PhotoAnswer, type PhotoOptions, type PickedAsset, photos} from '@/platform/photos'

export interface PickedDocument extends SystemDocument {
  /** The copy in the app's own folder, for previews. */
  fileCopyUri: string
  base64Data: string
}
export interface NormalisedAnswer {
  didCancel?: boolean
  assets?: PickedAsset[]
  error: string | null
}
type PickerCallback = (answer: PhotoAnswer) => void

const filePrefix = 'file://'
/** An iPhone's files are read and uploaded by their plain path. */
const plainPath = (uri: string) => (uri.startsWith(filePrefix) ? decodeURIComponent(uri.slice(filePrefix.length)) : uri)

type Kinds = ReadonlyArray<'pdf' | 'image'>
type OnChosen = PhotoOptions['onChosen']

/** Resolves to undefined if the pro closes the picker without a choice; rejects if picking or reading fails. */
export function openFilePicker(
  kinds: Kinds | undefined,
  multiple: true,
  onChosen?: OnChosen,
): Promise<PickedDocument[] | undefined>
export function openFilePicker(
  kinds?: Kinds,
  multiple?: false,
  onChosen?: OnChosen,
): Promise<PickedDocument | undefined>
export async function openFilePicker(
  kinds: Kinds = ['pdf', 'image'],
  multiple = false,
  onChosen?: OnChosen,
): Promise<PickedDocument | PickedDocument[] | undefined> {
  const picked = await documents.pick({
    // Always PDF first.
    kinds: (['pdf', 'image'] as const).filter(kind => kinds.includes(kind)),
    multiple,
  })
  if (!picked) return undefined
  onChosen?.()
  const files = await Promise.all(
    picked.map(async file => {
      const uri = device.os === 'ios' ? plainPath(file.uri) : file.uri
      return {...file, uri, fileCopyUri: file.uri, base64Data: await documents.readBase64(uri)}
    }),
  )
  return multiple ? files : files[0]
}

/** Turns a picker's failure into an answer, so that the callback always runs. */
function answerTo(callback: PickerCallback, picking: Promise<PhotoAnswer>): void {
  const failed = (error: unknown): PhotoAnswer => ({
    errorCode: 'others',
    errorMessage: error instanceof Error ? error.message : String(error),
  })
  void picking.catch(failed).then(answer => callback(withPlainPaths(answer)))
}

const withPlainPaths = (answer: PhotoAnswer): PhotoAnswer =>
  device.os === 'ios' && answer.assets
    ? {
        ...answer,
        assets: answer.assets.map(asset => (asset.uri ? {...asset, uri: asset.uri.replace(filePrefix, '')} : asset)),
      }
    : answer

const photoOptions: PhotoOptions = {mediaType: 'photo', maxWidth: 1024, maxHeight: 849, quality: 0.8}
const mixedOptions: PhotoOptions = {
  mediaType: 'mixed',
  maxWidth: 1920,
  maxHeight: 1080,
  videoQuality: 'high',
  duration: 30,
  quality: 0.8,
}

interface ImagePickerSettings {
  type?: string
  selectionLimit?: number
  /** False for pictures that are sent as files: many of them at once would fill the memory. */
  includeBase64?: boolean
  onChosen?: OnChosen
}

export function launchImagePicker(
  {type, selectionLimit, includeBase64 = true, onChosen}: ImagePickerSettings,
  callback: PickerCallback,
): void {
  const options = {...photoOptions, includeBase64, onChosen}
  answerTo(
    callback,
    type === 'library'
      ? photos.fromLibrary(selectionLimit ? {...options, selectionLimit} : options)
      : photos.fromCamera(options),
  )
}

export function launchMixPicker(
  callback: PickerCallback,
  {selectionLimit, onChosen}: {selectionLimit?: number; onChosen?: OnChosen},
): void {
  const options = {...mixedOptions, onChosen}
  answerTo(callback, photos.fromLibrary(selectionLimit ? {...options, selectionLimit} : options))
}

/** The error is the picker's code, except for "others", which comes with a message. */
export function convertPickerResponse({didCancel, assets, errorCode, errorMessage}: PhotoAnswer): NormalisedAnswer {
  const error = errorCode && errorCode !== 'others' ? errorCode : errorMessage
  return {didCancel, assets, error: error || null}
}

/** Scales a Base64 picture down to fit, and returns it as a Base64 JPEG. */
export async function resizePicture(
  base64: string,
  maxWidth: number,
  maxHeight: number,
  rotation = 0,
): Promise<string> {
  const {path} = await photos.resize(`data:image/jpeg;base64,${base64}`, maxWidth, maxHeight, 80, rotation)
  return documents.readBase64(path)
}

export const resizeImage = (base64: string, rotation = 0): Promise<string> =>
  resizePicture(base64, 1024, 849, rotation === 90 ? 90 : rotation === 270 ? -90 : 0)
