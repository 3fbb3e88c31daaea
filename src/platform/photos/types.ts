export interface PickedAsset {
  uri: string
  type: string
  fileName: string
  fileSize?: number
  base64?: string
  /** Milliseconds, of a video. */
  duration?: number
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
}
export interface PhotoAnswer {
  didCancel?: boolean
  errorCode?: string
  errorMessage?: string
  assets?: PickedAsset[]
}
export interface Photos {
  fromLibrary(options: PhotoOptions): Promise<PhotoAnswer>
  fromCamera(options: PhotoOptions): Promise<PhotoAnswer>
  /** Fits a picture into the size as JPEG; gives the new file's address. */
  resize(source: string, maxWidth: number, maxHeight: number, quality: number, rotation?: number): Promise<{path: string}>
  /** A still of a video; rejects when none can be made. */
  videoStill(uri: string): Promise<string>
}
