import {convertPickerResponse, launchMixPicker} from '@/Component/pickers'
import type {NormalisedAnswer} from '@/Component/pickers'
import {photos} from '@/platform/photos'
import type {PickedAsset} from '@/platform/photos/types'

export const MOST_MEDIA = 5

/** A picked photo or video. */
export interface PickedMedia extends PickedAsset {
  /** Local still of a video. */
  thumbnail?: string
}

export const isVideo = ({type}: {type?: string}) => type?.includes('video') ?? false

/** Videos get a still; one that gives none is sent without. */
export const withStills = (items: readonly PickedAsset[]): Promise<PickedMedia[]> => Promise.all(items.map(async item => {
  if (!isVideo(item)) return item
  const thumbnail = await photos.videoStill(item.uri).catch(() => undefined)
  return {...item, thumbnail}
}))

export const pickMedia = (selectionLimit: number) =>
  new Promise<NormalisedAnswer>(resolve =>
    launchMixPicker(answer => resolve(convertPickerResponse(answer)), {selectionLimit}))
