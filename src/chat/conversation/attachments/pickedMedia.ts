import {useIntl} from 'react-intl'
import {convertPickerResponse, launchMixPicker} from '@/Component/device/pickers'
import type {NormalisedAnswer} from '@/Component/device/pickers'
import {showAlert} from '@/platform/alert'
import {photos} from '@/platform/photos'
import type {PickedAsset} from '@/platform/photos/types'
import {chatComponentMessages} from '../texts'

export const MOST_MEDIA = 5

/** A picked photo or video. */
export interface PickedMedia extends PickedAsset {
  /** Local still of a video. */
  thumbnail?: string
}

export const isVideo = ({type}: {type?: string}) => type?.includes('video') ?? false

/** Videos get a still; one that gives none is sent without. */
export const withStills = (items: readonly PickedAsset[]): Promise<PickedMedia[]> =>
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

/** Lets the pro pick what there is room for, and says so when a browser let him pick more. Large ones take a while after the choice. */
export function usePickMedia() {
  const {formatMessage} = useIntl()
  return async (room: number, onChosen: () => void): Promise<NormalisedAnswer> => {
    const answer = await pickMedia(room, onChosen)
    if (!answer.assets || answer.assets.length <= room) return answer
    showAlert('', formatMessage(chatComponentMessages.max5photos))
    return {...answer, assets: answer.assets.slice(0, room)}
  }
}
