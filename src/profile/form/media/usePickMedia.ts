import {useIntl} from 'react-intl'
import {ownMessage} from '@/Component/texts/OwnText'
import {convertPickerResponse, launchImagePicker, launchMixPicker} from '@/Component/device/pickers'
import type {NormalisedAnswer} from '@/Component/device/pickers'
import {triggerError, useAppDispatch} from '@/core'
import {pickingFailure, tooManyPhotos, unreadableFile, useOverlay} from '@/core/uploads'
import {showAlert} from '@/platform/alert'
import {photos} from '@/platform/photos'
import type {PickedAsset} from '@/platform/photos/types'
import type {MediaKind} from './CaptionField'
import type {PickedItem} from './uploadMedia'

const pick = (type: MediaKind, selectionLimit: number, onChosen: () => void) =>
  new Promise<NormalisedAnswer>(resolve => {
    const answer = (reply: Parameters<typeof convertPickerResponse>[0]) => resolve(convertPickerResponse(reply))
    if (type === 'license') launchImagePicker({type: 'library', selectionLimit, includeBase64: false, onChosen}, answer)
    else launchMixPicker(answer, {selectionLimit, onChosen})
  })

/** Adds a still picture to each video. It rejects if one has none, since the profile could not show that video. */
async function withStills(assets: readonly PickedAsset[]): Promise<PickedItem[]> {
  const items: PickedItem[] = []
  for (const {uri, type} of assets)
    items.push(type.includes('video') ? {uri, thumbnail: await photos.videoStill(uri)} : {uri})
  return items
}

/** Opens the photo library. Resolves to undefined if nothing was picked, or after showing an error. */
export function usePickMedia(type: MediaKind, selectionLimit: number): () => Promise<PickedItem[] | undefined> {
  const {formatMessage, locale} = useIntl()
  const dispatch = useAppDispatch()
  const overlay = useOverlay()
  return async () => {
    const {didCancel, error, assets = []} = await pick(type, selectionLimit, overlay.show)
    const items = await withStills(assets.slice(0, selectionLimit)).catch(() => undefined)
    overlay.hide()
    if (error) dispatch(triggerError({errorMessage: pickingFailure(error)}))
    if (didCancel || error || assets.length === 0) return undefined

    // A browser's file dialog cannot limit the number of files.
    if (assets.length > selectionLimit) {
      showAlert('', formatMessage(ownMessage(tooManyPhotos, locale), {number: selectionLimit}))
    }
    if (!items) dispatch(triggerError({errorMessage: unreadableFile}))
    return items
  }
}
