import {useRef, useState} from 'react'
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {BaseButton} from '@/Component/buttons/BaseButton'
import {checkFileUploaderPermission} from '@/Component/device/devicePermissions'
import {convertPickerResponse, launchImagePicker} from '@/Component/device/pickers'
import type {Displayable} from '@/Component/displayable'
import {ImageUploadOptionModal} from '@/Component/layers/ImageUploadOptionModal'
import type {PhotoSource} from '@/Component/layers/ImageUploadOptionModal'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {ToSettingConfirmBox} from '@/Component/layers/ToSettingConfirmBox'
import {triggerError, useAppDispatch} from '@/core'
import {pickingFailure, useOverlay} from '@/core/uploads'
import {clock} from '@/platform/clock'
import {documents} from '@/platform/documents'
import type {PhotoAnswer} from '@/platform/photos'
import {useNextStep} from '../components/useNextStep'
import type {LocalFile, Slot} from './localFiles'
import {useIdentityTexts} from './texts'

/** A document is read into memory completely, so its size is limited. */
const MAX_MB = 20
/** Lets the loading overlay close before a dialog opens. */
const DIALOG_DELAY = 300

interface FilePick {
  pickPhoto: (slot: Slot) => void
  /** Lets the pro choose between a photo and a PDF first. */
  pickDocument: () => void
  /** The sheets and dialogs for picking, to be rendered by the caller. */
  layers: ReactNode
}

/** Lets the pro pick a photo or a PDF, after checking the phone's permissions. */
export function usePickFile(onPicked: (slot: Slot, file: LocalFile) => void): FilePick {
  const dispatch = useAppDispatch()
  const texts = useIdentityTexts()
  const overlay = useOverlay()
  const next = useNextStep()
  const [sheet, setSheet] = useState<'kind' | 'source'>()
  const [isRefused, setIsRefused] = useState(false)
  /** The slot that the next photo is for. */
  const photoSlot = useRef<Slot>('document')
  const closeSheet = () => setSheet(undefined)
  const closeSettings = () => setIsRefused(false)

  const showError = (errorMessage: Displayable) => dispatch(triggerError({errorMessage}))

  const whenAllowed = async (step: () => void) => {
    const {camera, storage} = await checkFileUploaderPermission().catch(() => ({camera: false, storage: false}))
    if (camera && storage) step()
    else setIsRefused(true)
  }
  const pickPhoto = (slot: Slot) =>
    void whenAllowed(() => {
      photoSlot.current = slot
      setSheet('source')
    })

  const handlePhoto = (slot: Slot, answer: PhotoAnswer) => {
    const {didCancel, error, assets} = convertPickerResponse(answer)
    overlay.hide()
    clock.after(DIALOG_DELAY, () => {
      if (didCancel) return
      const [photo] = assets ?? []
      if (error || !photo?.base64) return showError(error ? pickingFailure(error) : texts.noPhoto)
      onPicked(slot, {uri: photo.uri, base64: photo.base64, name: photo.fileName, isPdf: false})
    })
  }
  const openPicker = (type: PhotoSource) => {
    closeSheet()
    // Read now, because the pro may be picking the next photo by the time this one arrives.
    const slot = photoSlot.current
    next.runAfterClose(() => launchImagePicker({type, onChosen: overlay.show}, answer => handlePhoto(slot, answer)))
  }

  const pickPdf = async () => {
    try {
      const [file] = (await documents.pick({kinds: ['pdf'], multiple: false})) ?? []
      if (!file) return
      if (file.size > MAX_MB * 1024 * 1024) return showError(texts.tooLarge(MAX_MB))
      onPicked('document', {uri: file.uri, base64: await documents.readBase64(file.uri), name: file.name, isPdf: true})
    } catch {
      showError(texts.unreadable)
    }
  }
  const chooseKind = (step: () => void) => () =>
    void whenAllowed(() => {
      closeSheet()
      next.runAfterClose(step)
    })

  return {
    pickPhoto,
    pickDocument: () => setSheet('kind'),
    layers: (
      <>
        <SheetBottom
          visible={sheet === 'kind'}
          onClosedPress={closeSheet}
          onBackdropPress={closeSheet}
          onCloseAnimationEnd={next.onClosed}
        >
          <View style={styles.kinds}>
            <BaseButton
              onPress={chooseKind(() => pickPhoto('document'))}
              label={<FormattedMessage id="profile.idVerification.uploadPhoto" defaultMessage="上傳照片" />}
            />
            <BaseButton
              onPress={chooseKind(() => void pickPdf())}
              label={<FormattedMessage id="profile.idVerification.uploadFile" defaultMessage="上傳檔案" />}
            />
          </View>
        </SheetBottom>
        <ImageUploadOptionModal
          useV2
          visible={sheet === 'source'}
          onOptionPress={openPicker}
          onClose={closeSheet}
          onCloseAnimationEnd={next.onClosed}
        />
        <ToSettingConfirmBox
          useV2
          visible={isRefused}
          msgType="fileUploader"
          onConfirm={closeSettings}
          onClose={closeSettings}
        />
      </>
    ),
  }
}

const styles = StyleSheet.create({kinds: {padding: 16, paddingBottom: 32, rowGap: 12}})
