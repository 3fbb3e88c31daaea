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
  'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, kind => kind === 'x' ? randomDigit(0, 16) : randomDigit(8, 4))

/** The first address belongs to the first file, and so on, whatever names the reply gives. */
async function addressesFor(files: readonly string[]) {
  const addresses = await getUploadAddresses([...files])
  if (addresses.length < files.length) throw new UploadError()
  return addresses
}

/** Sends the files one after the other, each video before its still picture. With one missing, nothing is handed on. */
export async function uploadMedia(items: readonly PickedItem[]): Promise<ProMedia[]> {
  const addresses = await addressesFor(items.map(({uri}) => uri))
  const medias: ProMedia[] = []
  for (const [index, {uri, thumbnail, content}] of items.entries()) {
    const address = addresses[index]!
    // Some films go by the type of a recording.
    const isVideo = !!thumbnail || address.contentType.includes('video')
    await sendFile(address, uri)
    const [still] = thumbnail ? await addressesFor([thumbnail]) : []
    if (still && thumbnail) await sendFile(still, thumbnail)
    medias.push({
      id: newId(),
      subject: content,
      mediaUrl: address.mediaUrl,
      mediaType: isVideo ? 'VIDEO' : 'IMAGE',
      ...(still && {thumbnailUrl: still.mediaUrl}),
    })
  }
  return medias
}
