import {useState} from 'react'
import {API_URL} from '@/buildSettings'
import {clock} from '@/platform/clock'
import {http} from '@/platform/http'
import type {MultipartPart} from '@/platform/http/types'
import {endedSession} from '../session/owner'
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

/** Uploads files and tracks their progress. The upload is over when `uploading` turns false again. */
function useFileUpload() {
  const [state, setState] = useState(IDLE)

  /** Also resolves with the outcome, which reaches callers whose screen has unmounted. */
  const upload = async ({mediaCategory, files, additionalParams = []}: UploadRequest): Promise<UploadState> => {
    const end = (outcome: UploadState) => {
      setState(outcome)
      return outcome
    }
    const before = state.uploadResult
    let locale = DEFAULT_LOCALE
    setState(STARTED)
    const request = {sentAt: clock.now(), isRead: false}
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
      const error = refusalOf(reply, locale, envelope, request)
      if (isSessionOver(error) && context.token) endedSession.report(context.token, error)
      // Without addresses in the reply the upload counts as failed: screens would have nothing to show or send on.
      const hasSucceeded = reply.ok && envelope?.success === true && Boolean(envelope.data?.length)
      return end({
        uploading: false,
        uploadFailed: !hasSucceeded,
        uploadProgress: hasSucceeded ? 100 : 0,
        uploadError: hasSucceeded ? '' : (error.errorMessage ?? ''),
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

/** The name under which screens use the hook. */
export const uploadFileHook = useFileUpload
