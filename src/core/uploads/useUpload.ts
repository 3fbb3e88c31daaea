import {useEffect, useRef, useState} from 'react'
import {uploadFileHook} from '..'

export interface FilePart {
  name: string
  type: string
  filename: string
  data: string
}
export interface TextPart {
  name: string
  data: string
}
/** Who asked for the upload, and hears of it. */
export interface UploadHost {
  /** Above 1 the host receives the whole list of addresses. */
  selectionLimit?: number
  uploadingProgress?: (percent: number) => void
  /** One address, or all of them with a limit above 1. Written as a method, so that a host may name the one form that it gets. */
  onUploadCompleted?(result: string | string[]): void
  onError?: (message: string) => void
}

/** Sends files and tells the host how it goes. */
export function useUpload(
  {selectionLimit = 1, uploadingProgress, onUploadCompleted, onError}: UploadHost,
  onEnd: () => void,
) {
  const [[isUploading, hasFailed, progress, result, error], send] = uploadFileHook()
  const [ended, setEnded] = useState(0)
  const told = useRef({ended, progress})

  useEffect(() => {
    const before = told.current
    told.current = {ended, progress}
    if (isUploading && progress !== before.progress) uploadingProgress?.(progress)
    if (ended === before.ended) return
    onEnd()
    // A failed upload may still hold the addresses of the one before.
    if (hasFailed || !result) onError?.(error)
    else onUploadCompleted?.(selectionLimit > 1 ? result : (result[0] ?? ''))
  })

  const upload = async (mediaCategory: string, files: FilePart[], additionalParams?: TextPart[]) => {
    await send({mediaCategory, files, ...(additionalParams ? {additionalParams} : null)})
    // Counted, since an upload that fails at once may start and end within one drawing.
    setEnded(count => count + 1)
  }
  return {isUploading, upload}
}
