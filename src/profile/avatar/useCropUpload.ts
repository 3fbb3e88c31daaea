import {useRef} from 'react'
import {triggerError, uploadFileHook, useAppDispatch} from '@/core'
import {useOverlay} from '@/core/uploads'
import {clock} from '@/platform/clock'
import {documents} from '@/platform/documents'
import type {CropParams} from './cropGeometry'
import {crop} from './ImageCropper'
import {useCropFailedText} from './texts'

const cropSize = {width: 300, height: 300}
/** Lets the loading overlay close before a dialog opens. */
const DIALOG_DELAY = 150

interface CropUploadOptions {
  imageUri: string
  /** Side of the square window. */
  cropAreaSize: number
  mediaCategory?: string
}

/** Crops and uploads what the window shows. Resolves to the URL, or to undefined after showing an error. */
export function useCropUpload({imageUri, cropAreaSize, mediaCategory = 'LOGO'}: CropUploadOptions) {
  const dispatch = useAppDispatch()
  const overlay = useOverlay()
  const [, upload] = uploadFileHook()
  const cropFailed = useCropFailedText()
  const isBusy = useRef(false)

  const cropToBase64 = async (params: CropParams | undefined) => {
    if (!params) return undefined
    const path = await crop({...params, imageUri, cropSize, cropAreaSize: {width: cropAreaSize, height: cropAreaSize}})
    return documents.readBase64(path)
  }
  const cropAndUpload = async (params: CropParams | undefined): Promise<{url?: string; errorMessage?: string}> => {
    const data = await cropToBase64(params).catch(() => undefined)
    if (!data) return {errorMessage: cropFailed}
    const files = [{name: 'mediaFile', type: 'jpg', filename: 'profileLogo.jpg', data}]
    const {uploadFailed, uploadResult, uploadError} = await upload({mediaCategory, files})
    return uploadFailed ? {errorMessage: uploadError} : {url: uploadResult?.[0]}
  }
  return async (params: CropParams | undefined): Promise<string | undefined> => {
    if (isBusy.current) return undefined
    isBusy.current = true
    overlay.show()
    const {url, errorMessage} = await cropAndUpload(params)
    overlay.hide()
    isBusy.current = false
    if (!url) clock.after(DIALOG_DELAY, () => dispatch(triggerError({errorMessage})))
    return url
  }
}
