import {http} from '@/platform/http'
import type {ErrorRecord} from '../actions/requestTypes'
import {postApi} from './api'

/** A signed address that takes one file. */
export interface TempUploadUrl {
  /** The name that was asked for. */
  fileName: string
  objectUrl: string
  contentType: string
  /** Where the file is found once it is there. */
  mediaUrl: string
}

/** Why an upload failed; without words of the service the caller has its own. */
export class UploadError extends Error {
  constructor(readonly reason?: string) {
    super(reason ?? 'The upload failed')
  }
}

/** One for each file, in the same order. */
export async function getUploadAddresses(fileNames: string[]): Promise<TempUploadUrl[]> {
  const data = {fileNames, mediaCategory: 'MEDIA'}
  const reply = await postApi<TempUploadUrl[]>('/api/file/uploadTempUrl', {data}).catch((error: ErrorRecord) => {
    throw new UploadError(error.message || error.errorMessage)
  })
  return reply.data ?? []
}

export async function sendFile({objectUrl, contentType}: TempUploadUrl, uri: string): Promise<void> {
  const reply = await http.putFile({url: objectUrl, fileUri: uri, contentType}).catch(() => undefined)
  // Whatever stands before the storage answers with a page of its own.
  if (!reply?.ok || reply.text.trimStart().startsWith('<')) throw new UploadError()
}

/**
 * Sends files to addresses of their own, one after the other, and gives those addresses in the same order.
 * All or nothing: with one file missing the message would not say what the pro meant.
 */
export async function uploadFiles(files: readonly {name: string; uri: string}[]): Promise<TempUploadUrl[]> {
  // Two files may bear one name: each address serves once.
  const free = [...(await getUploadAddresses(files.map(({name}) => name)))]
  const targets = files.map(({name, uri}) => {
    // For a recording's whole path the service may answer with less.
    const at = files.length === 1 ? 0 : free.findIndex(({fileName}) => fileName === name)
    const [address] = at < 0 ? [] : free.splice(at, 1)
    if (!address?.objectUrl || !address.mediaUrl) throw new UploadError()
    return {address, uri}
  })
  for (const {address, uri} of targets) await sendFile(address, uri)
  return targets.map(({address}) => address)
}
