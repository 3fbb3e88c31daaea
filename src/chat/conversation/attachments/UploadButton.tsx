import {useState} from 'react'
import type {PropsWithChildren} from 'react'
import {FormattedMessage} from 'react-intl'
import {checkCameraPermission, checkStoragePermission} from '@/Component/device/devicePermissions'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import {lazyPart} from '@/Component/layout/lazyPart'
import {ModalLayer} from '@/Component/layers/ModalLayer'
import {convertPickerResponse, launchImagePicker, openFilePicker} from '@/Component/device/pickers'
import type {NormalisedAnswer, PickedDocument} from '@/Component/device/pickers'
import {Touchable} from '@/Component/buttons/Touchable'
import {BugReporter, triggerError, useAppDispatch} from '@/core'
import {useOverlay} from '@/core/uploads'
import {links} from '@/platform/links'
import {chatComponentMessages} from '../texts'
import {uploadFailure} from '../uploadFailure'
import type {SendFiles} from './AttachmentPanel'
import {MAX_MEDIA, usePickMedia, withThumbnails} from './pickedMedia'
import type {PickedMedia} from './pickedMedia'

const ImagePreviewPanel = lazyPart(() => import('./ImagePreviewPanel').then(m => m.ImagePreviewPanel))
const FilePreviewPanel = lazyPart(() => import('./FilePreviewPanel').then(m => m.FilePreviewPanel))

/** Loads the preview panels early: photos are often picked where there is no connection. */
export const preloadPreviews = () => {
  ImagePreviewPanel.preload()
  FilePreviewPanel.preload()
}

interface UploadButtonProps {
  type: 'document' | 'camera' | 'photo'
  onSendFiles: SendFiles
}

const takePhoto = (onChosen: () => void) =>
  new Promise<NormalisedAnswer>(resolve =>
    launchImagePicker({type: 'camera', onChosen}, answer => resolve(convertPickerResponse(answer))),
  )

/** Asks for the permission, lets the pro pick, and shows what was picked before it is sent. */
export function UploadButton({type, onSendFiles, children}: PropsWithChildren<UploadButtonProps>) {
  const dispatch = useAppDispatch()
  const pickMedia = usePickMedia()
  const overlay = useOverlay()
  const [isRefused, setIsRefused] = useState(false)
  const [images, setImages] = useState<PickedMedia[]>()
  const [file, setFile] = useState<PickedDocument>()

  const pick = async () => {
    const isAllowed = await (type === 'camera' ? checkCameraPermission() : checkStoragePermission())
    if (!isAllowed) return setIsRefused(true)
    if (type === 'document') return setFile(await openFilePicker(['pdf'], false, overlay.show))
    const {
      didCancel,
      error,
      assets = [],
    } = await (type === 'camera' ? takePhoto(overlay.show) : pickMedia(MAX_MEDIA, overlay.show))
    if (didCancel) return
    if (error === 'permission') return setIsRefused(true)
    if (error) throw new Error(error)
    setImages(await withThumbnails(assets))
  }
  const press = () => {
    pick()
      .catch((error: unknown) => {
        // The error comes from the phone's SDK, whose texts are not meant for users.
        BugReporter.logError(error)
        dispatch(triggerError({errorMessage: uploadFailure(error)}))
      })
      .finally(overlay.hide)
  }
  const openSettings = () => {
    // The dialog closes even if the phone can't open its settings.
    links.openSettings().catch(() => undefined)
    setIsRefused(false)
  }
  const close = () => {
    setImages(undefined)
    setFile(undefined)
  }
  return (
    <>
      <Touchable onPress={press}>{children}</Touchable>
      <ModalLayer visible={images !== undefined || file !== undefined} onBack={close}>
        {images && <ImagePreviewPanel images={images} onSendFiles={onSendFiles} onClose={close} />}
        {file && <FilePreviewPanel asset={file} onSendFiles={onSendFiles} onClose={close} />}
      </ModalLayer>
      <DialogWrapper
        visible={isRefused}
        header={<FormattedMessage {...chatComponentMessages.noPermissionHeader} />}
        message={<FormattedMessage {...chatComponentMessages.noPermissionMessage} />}
        actions={[
          {
            label: <FormattedMessage {...chatComponentMessages.noPermissionCancelBtn} />,
            color: 'grey',
            onPress: () => setIsRefused(false),
          },
          {label: <FormattedMessage {...chatComponentMessages.noPermissionConfirmBtn} />, onPress: openSettings},
        ]}
      />
    </>
  )
}
