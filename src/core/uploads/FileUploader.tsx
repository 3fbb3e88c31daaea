import {type ReactNode, useEffect, useRef, useState} from 'react'
import {View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import type {Displayable} from '@/Component/displayable'
import {clock} from '@/platform/clock'
import type {PhotoAnswer} from '@/platform/photos'
import {ErrorDialog} from '@/Component/layers/ErrorDialog'
import {ImageUploadOptionModal, type PhotoSource} from '@/Component/layers/ImageUploadOptionModal'
import {ToSettingConfirmBox} from '@/Component/layers/ToSettingConfirmBox'
import {Touchable} from '@/Component/buttons/Touchable'
import {UploadThumbnailButton} from '@/Component/buttons/UploadThumbnailButton'
import {checkFileUploaderPermission, checkStoragePermission} from '@/Component/device/devicePermissions'
import {useIsMounted} from '@/Component/hooks'
import {ClearSVGIcon} from '@/Component/icons'
import {convertPickerResponse, launchImagePicker, openFilePicker, resizePicture} from '@/Component/device/pickers'
import {OwnText} from '@/Component/texts/OwnText'
import {colorTokens} from '@/Component/tokens'
import {pickingFailure, tooManyPhotos} from './texts'
import {useOverlay} from './useOverlay'
import {type FilePart, type TextPart, type UploadHost, useUpload} from './useUpload'

export interface SelectedFile {
  type: 'IMAGE' | 'PDF'
  /** Local address, for a preview. */
  path: string
  progress: number
}
type ModalKind = 'image-upload' | 'show-setting'

interface FileUploaderProps extends UploadHost {
  children?: ReactNode
  /** Picks one PDF or picture from the phone's files, instead of photos. */
  isFile?: boolean
  mediaCategory?: string
  additionalParams?: TextPart[]
  disabled?: boolean
  noLoading?: boolean
  /** Handles the tap instead, and nothing is uploaded. */
  onPress?: () => void
  onPressTrack?: () => void
  onModalOpened?: (kind: ModalKind) => void
  onModalClosed?: (kind: ModalKind) => void
  onFileSelected?: (file: SelectedFile) => void
  testID?: string
  /** Label for children without text. */
  'aria-label'?: string
}

/** Gives the option sheet time to close before the phone's own picker opens. */
const PICKER_DELAY_MS = 750
/** Gives the phone's picker time to close before the error dialog opens. */
const ERROR_DELAY_MS = 300

/** Turns its children into a button that picks files, shrinks pictures, uploads them and reports their addresses. */
export function FileUploader(props: FileUploaderProps) {
  const {
    children = <UploadThumbnailButton />,
    isFile = false,
    mediaCategory = '',
    additionalParams,
    selectionLimit = 1,
    disabled = false,
    noLoading = false,
    onPress,
    onPressTrack,
    onModalOpened,
    onModalClosed,
    onFileSelected,
    testID,
  } = props
  const [isChoosing, setIsChoosing] = useState(false)
  const [lacksPermission, setLacksPermission] = useState(false)
  const [pickingError, setPickingError] = useState<Displayable | null>(null)
  const overlay = useOverlay(noLoading)
  const {isUploading, upload} = useUpload(props, overlay.hide)
  const timers = useTimers()
  const isOpening = useRef(false)

  const fail = (message: Displayable) => {
    overlay.hide()
    timers.after(ERROR_DELAY_MS, () => setPickingError(message))
  }

  const sendPhotos = (answer: PhotoAnswer) => {
    if (!timers.isMounted()) return
    const {didCancel, error, assets} = convertPickerResponse(answer)
    if (didCancel) return
    if (error) return fail(pickingFailure(error))
    const [first] = Array.isArray(assets) ? assets : []
    if (!assets || !first) return fail(<FormattedMessage id="common.uploadFail" defaultMessage="上傳失敗" />)
    if (assets.length > selectionLimit) {
      return fail(<OwnText {...tooManyPhotos} values={{number: selectionLimit}} />)
    }
    onFileSelected?.({type: 'IMAGE', path: first.uri, progress: 0})
    void upload(
      mediaCategory,
      assets.map(({base64 = ''}) => filePart('image/jpeg', 'tempImage.jpg', base64)),
      additionalParams,
    )
  }

  const choosePhoto = (kind: PhotoSource) => {
    setIsChoosing(false)
    isOpening.current = true
    timers.after(PICKER_DELAY_MS, () => {
      isOpening.current = false
      launchImagePicker({type: kind, selectionLimit, onChosen: overlay.show}, sendPhotos)
    })
  }

  const sendDocument = async () => {
    try {
      const file = await openFilePicker(undefined, false, overlay.show)
      if (!file) return
      const isPicture = file.type.includes('image')
      const data = isPicture ? await resizePicture(file.base64Data, 600, 500) : file.base64Data
      if (!timers.isMounted()) return
      onFileSelected?.({type: isPicture ? 'IMAGE' : 'PDF', path: file.fileCopyUri, progress: 0})
      void upload(
        mediaCategory,
        [filePart(file.type, isPicture ? 'tempImage.jpg' : 'tempPdf.pdf', data)],
        additionalParams,
      )
    } catch {
      // An unreadable file has no effect: everything stays as it was before the tap.
      overlay.hide()
    }
  }

  const tap = async () => {
    onPressTrack?.()
    if (onPress) return onPress()
    if (isUploading || isOpening.current) return
    if (isFile) {
      const isAllowed = await checkStoragePermission().catch(() => false)
      return isAllowed ? sendDocument() : setLacksPermission(true)
    }
    const {camera, storage} = await checkFileUploaderPermission().catch(() => ({camera: false, storage: false}))
    if (camera && storage) {
      setIsChoosing(true)
      onModalOpened?.('image-upload')
    } else {
      onModalOpened?.('show-setting')
      setLacksPermission(true)
    }
  }

  const closeSettings = () => {
    onModalClosed?.('show-setting')
    setLacksPermission(false)
  }

  return (
    <View>
      <Touchable
        disabled={disabled}
        testID={testID}
        aria-label={props['aria-label']}
        onPress={() => {
          void tap()
        }}
      >
        {children}
      </Touchable>
      <ErrorDialog
        visible={pickingError !== null}
        middleIcon={<ClearSVGIcon width={48} height={48} color={colorTokens.error} />}
        errors={{errorMessage: pickingError ?? undefined}}
        onClose={() => setPickingError(null)}
      />
      {!isFile && (
        <ImageUploadOptionModal
          useV2
          visible={isChoosing}
          onOptionPress={choosePhoto}
          onClose={() => {
            onModalClosed?.('image-upload')
            setIsChoosing(false)
          }}
        />
      )}
      <ToSettingConfirmBox
        useV2
        visible={lacksPermission}
        msgType={isFile ? 'storage' : 'fileUploader'}
        onConfirm={closeSettings}
        onClose={closeSettings}
      />
    </View>
  )
}

const filePart = (type: string, filename: string, data: string): FilePart => ({name: 'mediaFile', type, filename, data})

function useTimers() {
  const cancels = useRef(new Set<() => void>()).current
  const isMounted = useIsMounted()
  useEffect(() => () => cancels.forEach(cancel => cancel()), [cancels])
  return {
    isMounted: () => isMounted.current,
    after: (ms: number, run: () => void) => {
      const cancel = clock.after(ms, () => {
        cancels.delete(cancel)
        run()
      })
      cancels.add(cancel)
    },
  }
}
