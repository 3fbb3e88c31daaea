import {useState} from 'react'
import {API_URL} from '@/buildSettings'
import {http} from '@/platform/http'
import type {MultipartPart} from '@/platform/http/types'
import {refusedSession} from '../session/owner'
import {requestContext} from './api'
import {failureOf, isSessionOver, refusalOf} from './failures'
import {cookieOf, DEFAULT_LOCALE, envelopeOf} from './wire'

interface UploadRequest {
  /** Such as "LOGO" or "QUOTE". */
  mediaCategory: string
  /** Each named "mediaFile", its content in Base64. */
  files: readonly MultipartPart[]
  additionalParams?: readonly MultipartPart[]
}

interface UploadState {
  uploading: boolean
  uploadFailed: boolean
  /** Whole percent. */
  uploadProgress: number
  /** Addresses of the files, in their order. */
  uploadResult: string[] | null
  uploadError: string
}

const IDLE: UploadState = {
  uploading: false,
  uploadFailed: false,
  uploadProgress: 0,
  uploadResult: null,
  uploadError: '',
}
const STARTED: UploadState = {...IDLE, uploading: true}

/** Uploads files and keeps their progress for one screen. It is over when `uploading` turns false again. */
function useFileUpload() {
  const [state, setState] = useState(IDLE)

  /** The outcome also reaches a caller whose screen has gone. */
  const upload = async ({mediaCategory, files, additionalParams = []}: UploadRequest): Promise<UploadState> => {
    const end = (outcome: UploadState) => {
      setState(outcome)
      return outcome
    }
    const before = state.uploadResult
    let locale = DEFAULT_LOCALE
    setState(STARTED)
    try {
      const context = await requestContext()
      locale = context.locale
      const reply = await http.upload({
        url: `${API_URL}/api/uploadfile`,
        headers: {enctype: 'multipart/form-data', cookie: cookieOf(context)},
        parts: [{name: 'mediaCategory', data: mediaCategory}, ...additionalParams, ...files],
        onProgress: (sent, total) => setState({...STARTED, uploadProgress: Math.ceil((sent / total) * 100)}),
      })
      const envelope = envelopeOf<string[]>(reply)
      const error = refusalOf(reply, locale, envelope)
      if (isSessionOver(error) && context.token) refusedSession.tell(context.token, error)
      // Without an address there is nothing that a screen could show or send on.
      const hasWorked = reply.ok && envelope?.success === true && Boolean(envelope.data?.length)
      return end({
        uploading: false,
        uploadFailed: !hasWorked,
        uploadProgress: hasWorked ? 100 : 0,
        uploadError: hasWorked ? '' : (error.errorMessage ?? ''),
        uploadResult: envelope?.data ?? null,
      })
    } catch (cause) {
      const {errorMessage = ''} = failureOf(cause, locale)
      return end({...IDLE, uploadFailed: true, uploadError: errorMessage, uploadResult: before})
    }
  }

  const {uploading, uploadFailed, uploadProgress, uploadResult, uploadError} = state
  return [[uploading, uploadFailed, uploadProgress, uploadResult, uploadError] as const, upload] as const
}

/** The name that screens call it by. */
export const uploadFileHook = useFileUpload
