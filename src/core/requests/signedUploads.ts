import {http} from '@/platform/http'
import type {ErrorRecord} from '../actions/requestTypes'
import {postApi} from './api'

/** A signed URL to which one file can be uploaded. */
export interface TempUploadUrl {
  /** The file name for which the URL was requested. */
  fileName: string
  objectUrl: string
  contentType: string
  /** The file's address after the upload. */
  mediaUrl: string
}

/** `reason` is the service's own message. Without one, callers show their own text. */
export class UploadError extends Error {
  constructor(
    readonly reason?: string,
    readonly requestError?: ErrorRecord,
  ) {
    super(reason ?? 'The upload failed')
  }
}

/** Requests an upload URL for each file. They are returned in the same order. */
export async function getUploadAddresses(fileNames: string[]): Promise<TempUploadUrl[]> {
  const data = {fileNames, mediaCategory: 'MEDIA'}
  const reply = await postApi<TempUploadUrl[]>('/api/file/uploadTempUrl', {data}).catch((error: ErrorRecord) => {
    throw new UploadError(error.message || error.errorMessage, error)
  })
  return reply.data ?? []
}

export async function sendFile({objectUrl, contentType}: TempUploadUrl, uri: string): Promise<void> {
  const reply = await http.putFile({url: objectUrl, fileUri: uri, contentType}).catch(() => undefined)
  // A proxy in front of the storage may reply with an HTML page and status 200.
  if (!reply?.ok || reply.text.trimStart().startsWith('<')) throw new UploadError()
}

/**
 * Uploads files one after another and returns their addresses in the same order. If one fails, all count as failed: a
 * message with a missing file would not say what the pro meant.
 */
export async function uploadFiles(files: readonly {name: string; uri: string}[]): Promise<TempUploadUrl[]> {
  // Two files may have the same name, so each URL is used only once.
  const unused = [...(await getUploadAddresses(files.map(({name}) => name)))]
  const targets = files.map(({name, uri}) => {
    // A single file needs no match by name: a recording is named by its whole path, which the service may shorten.
    const index = files.length === 1 ? 0 : unused.findIndex(({fileName}) => fileName === name)
    const [address] = index < 0 ? [] : unused.splice(index, 1)
    if (!address?.objectUrl || !address.mediaUrl) throw new UploadError()
    return {address, uri}
  })
  for (const {address, uri} of targets) await sendFile(address, uri)
  return targets.map(({address}) => address)
}
