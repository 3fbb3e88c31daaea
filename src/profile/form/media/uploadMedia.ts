import {getUploadAddresses, sendFile, UploadError} from '@/core'
import type {ProMedia} from '../../requests'

export interface PickedItem {
  /** Where the file lies on the device. */
  uri: string
  /** The still picture of a video, there too. */
  thumbnail?: string
  /** The caption. */
  content?: string
}

const randomDigit = (smallest: number, count: number) => (smallest + Math.floor(Math.random() * count)).toString(16)

const newId = () =>
  'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, kind =>
    kind === 'x' ? randomDigit(0, 16) : randomDigit(8, 4),
  )

/** The first address belongs to the first file, and so on, whatever names the reply gives. */
async function addressesFor(files: readonly string[]) {
  const addresses = await getUploadAddresses([...files])
  if (addresses.length < files.length) throw new UploadError()
  return addresses
}

/** By where they lie on the device. */
export type StoredFiles = Map<string, Pick<ProMedia, 'mediaUrl' | 'mediaType' | 'thumbnailUrl'>>

/**
 * Sends the files one after the other, each video before its still picture. With one missing, nothing is handed on; those
 * that have arrived stand in `stored` and are not sent again.
 */
export async function uploadMedia(items: readonly PickedItem[], stored: StoredFiles = new Map()): Promise<ProMedia[]> {
  const missing = items.filter(({uri}) => !stored.has(uri))
  const addresses = missing.length ? await addressesFor(missing.map(({uri}) => uri)) : []
  for (const [index, {uri, thumbnail}] of missing.entries()) {
    const address = addresses[index]!
    // Some films go by the type of a recording.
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
  return items.map(({uri, content}) => ({id: newId(), subject: content, ...stored.get(uri)!}))
}
