import {getUploadAddresses, randomId, sendFile, UploadError} from '@/core'
import type {ProMedia} from '../../requests'

export interface PickedItem {
  /** Location of the file on the device. */
  uri: string
  /** Location of a video's still picture on the device. */
  thumbnail?: string
  /** The caption. */
  content?: string
}

/** Fetches an upload address for each file, in the same order. The file names in the reply are ignored. */
async function addressesFor(files: readonly string[]) {
  const addresses = await getUploadAddresses([...files])
  if (addresses.length < files.length) throw new UploadError()
  return addresses
}

/** The files that have been uploaded, by their location on the device. */
export type StoredFiles = Map<string, Pick<ProMedia, 'mediaUrl' | 'mediaType' | 'thumbnailUrl'>>

/**
 * Uploads the files one after another, each video before its still picture. It rejects if one fails; those already
 * uploaded are in `stored`, and are skipped at the next attempt.
 */
export async function uploadMedia(items: readonly PickedItem[], stored: StoredFiles = new Map()): Promise<ProMedia[]> {
  const missing = items.filter(({uri}) => !stored.has(uri))
  const addresses = missing.length ? await addressesFor(missing.map(({uri}) => uri)) : []
  for (const [index, {uri, thumbnail}] of missing.entries()) {
    const address = addresses[index]!
    // The upload service gives some videos an audio type, but only videos have a still picture.
    const isVideo = !!thumbnail || address.contentType.includes('video')
    await sendFile(address, uri)
    const [still] = thumbnail ? await addressesFor([thumbnail]) : []
    if (still && thumbnail) await sendFile(still, thumbnail)
    stored.set(uri, {
      mediaUrl: address.mediaUrl,
      mediaType: isVideo ? 'VIDEO' : 'IMAGE',
      ...(still && {thumbnailUrl: still.mediaUrl}),
    })
  }
  return items.map(({uri, content}) => ({id: randomId(), subject: content, ...stored.get(uri)!}))
}
