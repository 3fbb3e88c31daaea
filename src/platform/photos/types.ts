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
  /** A phone lets nobody pick more. In a browser the answer may hold one more, for the caller to say so. */
  selectionLimit?: number
  /** The picker has closed with a choice, which is now made ready. Before that nothing may lie over the picker. */
  onChosen?: () => void
}
/** The code of a file that is no picture or video that this device can show. */
export const UNREADABLE = 'unreadable'
export interface PhotoAnswer {
  didCancel?: boolean
  /** "others" comes with a message in the words of the phone's kit. */
  errorCode?: string
  errorMessage?: string
  assets?: PickedAsset[]
}
export interface PictureSize {
  width: number
  height: number
}
/** A part of a picture, in its own pixels, and the size that it is written in. */
export interface PictureCut {
  offset: {x: number; y: number}
  size: PictureSize
  displaySize: PictureSize
}
export interface Photos {
  fromLibrary(options: PhotoOptions): Promise<PhotoAnswer>
  fromCamera(options: PhotoOptions): Promise<PhotoAnswer>
  /** Fits a picture into the size as JPEG; gives the new file's address. */
  resize(
    source: string,
    maxWidth: number,
    maxHeight: number,
    quality: number,
    rotation?: number,
  ): Promise<{path: string}>
  /** In pixels; rejects when the picture cannot be read. */
  sizeOf(source: string): Promise<PictureSize>
  /** Writes a part of a picture as JPEG; gives the new file's address. */
  crop(source: string, cut: PictureCut): Promise<{path: string}>
  /** A still of a video; rejects when none can be made. */
  videoStill(uri: string): Promise<string>
}
