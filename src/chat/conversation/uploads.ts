import type {ErrorRecord} from '@/core'
import {http} from '@/platform/http'
import {getUploadAddresses} from '../requests'
import type {TempUploadUrl} from '../requests'

/** Why an upload failed; without words of the service the caller has its own. */
export class UploadError extends Error {
  constructor(readonly reason?: string) {
    super(reason ?? 'The upload failed')
  }
}

/**
 * Sends files to addresses of their own, one after the other, and gives those addresses in the same order.
 * All or nothing: with one file missing the message would not say what the pro meant.
 */
export async function uploadFiles(files: readonly {name: string; uri: string}[]): Promise<TempUploadUrl[]> {
  const {data = []} = await getUploadAddresses(files.map(({name}) => name)).catch((error: ErrorRecord) => {
    throw new UploadError(error.message || error.errorMessage)
  })
  // Two files may bear one name: each address serves once.
  const free = [...data]
  const targets = files.map(({name, uri}) => {
    const at = free.findIndex(({fileName}) => fileName === name)
    const [address] = at < 0 ? [] : free.splice(at, 1)
    if (!address?.objectUrl || !address.mediaUrl) throw new UploadError()
    return {address, uri}
  })
  for (const {address: {objectUrl, contentType}, uri} of targets) {
    const reply = await http.putFile({url: objectUrl, fileUri: uri, contentType}).catch(() => undefined)
    if (!reply?.ok) throw new UploadError()
  }
  return targets.map(({address}) => address)
}
