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
/** Callbacks and limit of the component that uploads something. */
export interface UploadHost {
  /** Above 1, `onUploadCompleted` gets the whole list of addresses. */
  selectionLimit?: number
  uploadingProgress?: (percent: number) => void
  /** Gets one address, or a list with a limit above 1. A method, so that hosts may declare only the type they get. */
  onUploadCompleted?(result: string | string[]): void
  onError?: (message: string) => void
}

/** Uploads files and reports progress and outcome to the host. */
export function useUpload(
  {selectionLimit = 1, uploadingProgress, onUploadCompleted, onError}: UploadHost,
  onEnd: () => void,
) {
  const [[isUploading, hasFailed, progress, result, error], send] = uploadFileHook()
  const [ended, setEnded] = useState(0)
  const reported = useRef({ended, progress})

  useEffect(() => {
    const before = reported.current
    reported.current = {ended, progress}
    if (isUploading && progress !== before.progress) uploadingProgress?.(progress)
    if (ended === before.ended) return
    onEnd()
    // A failed upload may still have the addresses of the previous one.
    if (hasFailed || !result) onError?.(error)
    else onUploadCompleted?.(selectionLimit > 1 ? result : (result[0] ?? ''))
  })

  const upload = async (mediaCategory: string, files: FilePart[], additionalParams?: TextPart[]) => {
    await send({mediaCategory, files, ...(additionalParams ? {additionalParams} : null)})
    // A counter, because an upload that fails at once may start and end within one render.
    setEnded(count => count + 1)
  }
  return {isUploading, upload}
}
