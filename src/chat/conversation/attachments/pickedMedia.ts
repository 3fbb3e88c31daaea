import {useIntl} from 'react-intl'
import {convertPickerResponse, launchMixPicker} from '@/Component/device/pickers'
import type {NormalisedAnswer} from '@/Component/device/pickers'
import {showAlert} from '@/platform/alert'
import {photos} from '@/platform/photos'
import type {PickedAsset} from '@/platform/photos/types'
import {chatComponentMessages} from '../texts'

export const MAX_MEDIA = 5

/** A picked photo or video. */
export interface PickedMedia extends PickedAsset {
  /** Local preview picture of a video. */
  thumbnail?: string
}

export const isVideo = ({type}: {type?: string}) => type?.includes('video') ?? false

/** Adds a preview picture to each video. If that fails, the video is sent without one. */
export const withThumbnails = (items: readonly PickedAsset[]): Promise<PickedMedia[]> =>
  Promise.all(
    items.map(async item => {
      if (!isVideo(item)) return item
      const thumbnail = await photos.videoStill(item.uri).catch(() => undefined)
      return {...item, thumbnail}
    }),
  )

const pickMedia = (selectionLimit: number, onChosen: () => void) =>
  new Promise<NormalisedAnswer>(resolve =>
    launchMixPicker(answer => resolve(convertPickerResponse(answer)), {selectionLimit, onChosen}),
  )

/**
 * Lets the pro pick up to `limit` photos and videos. If a browser allows more, the rest is dropped with an alert.
 * `onChosen` runs right after the choice, since large files then take a while to load.
 */
export function usePickMedia() {
  const {formatMessage} = useIntl()
  return async (limit: number, onChosen: () => void): Promise<NormalisedAnswer> => {
    const answer = await pickMedia(limit, onChosen)
    if (!answer.assets || answer.assets.length <= limit) return answer
    showAlert('', formatMessage(chatComponentMessages.max5photos))
    return {...answer, assets: answer.assets.slice(0, limit)}
  }
}
