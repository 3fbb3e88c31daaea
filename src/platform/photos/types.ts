export interface PickedAsset {
  uri: string
  type: string
  fileName: string
  base64?: string
}
export interface PhotoOptions {
  mediaType: 'photo' | 'mixed'
  maxWidth: number
  maxHeight: number
  quality: number
  includeBase64?: boolean
  videoQuality?: 'high' | 'low'
  duration?: number
  /** Phones enforce it. If more are chosen in a browser, one too many is returned for the caller to notice. */
  selectionLimit?: number
  /** Called once files are chosen, before they are processed. An overlay shown earlier would cover the picker. */
  onChosen?: () => void
}
/** Error code for a file that this device cannot read as a picture or video. */
export const UNREADABLE = 'unreadable'
export interface PhotoAnswer {
  didCancel?: boolean
  /** "others" comes with the native library's message. */
  errorCode?: string
  errorMessage?: string
  assets?: PickedAsset[]
}
export interface PictureSize {
  width: number
  height: number
}
/** The part of a picture to cut out, in its own pixels, and the size in which to save it. */
export interface PictureCut {
  offset: {x: number; y: number}
  size: PictureSize
  displaySize: PictureSize
}
export interface Photos {
  fromLibrary(options: PhotoOptions): Promise<PhotoAnswer>
  fromCamera(options: PhotoOptions): Promise<PhotoAnswer>
  /** Shrinks a picture to fit the size and saves it as JPEG. Resolves with the new file's URI. */
  resize(
    source: string,
    maxWidth: number,
    maxHeight: number,
    quality: number,
    rotation?: number,
  ): Promise<{path: string}>
  /** In pixels; rejects when the picture cannot be read. */
  sizeOf(source: string): Promise<PictureSize>
  /** Saves a part of a picture as JPEG. Resolves with the new file's URI. */
  crop(source: string, cut: PictureCut): Promise<{path: string}>
  /** A still of a video; rejects when none can be made. */
  videoStill(uri: string): Promise<string>
}
