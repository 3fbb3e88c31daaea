import {useEffect, useState} from 'react'
import type {ReactNode} from 'react'
import {FormattedMessage} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {checkStoragePermission} from '@/Component/device/devicePermissions'
import {SlideLayer} from '@/Component/layers/SlideLayer'
import {ToSettingConfirmBox} from '@/Component/layers/ToSettingConfirmBox'
import {lazyPart} from '@/Component/layout/lazyPart'
import type {ProMedia} from '../../requests'
import type {MediaKind} from './CaptionField'
import type {PickedItem} from './uploadMedia'
import {usePickMedia} from './usePickMedia'

const MediaUploadForm = lazyPart(() => import('./MediaUploadForm').then(m => m.MediaUploadForm))

interface MediaUploaderProps {
  children: ReactNode
  selectionLimit: number
  /** Photos and videos, or pictures of licences that each need a name. */
  type: MediaKind
  /** Called once per upload, with the files in the order that the pro has chosen. */
  onUploadSuccess: (medias: ProMedia[]) => void
  disabled?: boolean
  onPress?: () => void
  /** Accessible name, for content without text. */
  'aria-label'?: string
}

/** Makes its content a button that picks files, lets them be sorted and named, and uploads them. */
export function MediaUploader({
  children,
  selectionLimit,
  type,
  onUploadSuccess,
  disabled = false,
  onPress,
  ...rest
}: MediaUploaderProps) {
  const pick = usePickMedia(type, selectionLimit)
  const [picked, setPicked] = useState<PickedItem[]>([])
  const [isOpen, setIsOpen] = useState(false)
  const [isRefused, setIsRefused] = useState(false)
  const closeSettings = () => setIsRefused(false)
  // Each card of a long list has such a button and few are ever pressed, so the layers are only rendered after a press.
  const [isUsed, setIsUsed] = useState(false)
  useEffect(() => MediaUploadForm.preload(), [])

  const press = async () => {
    setIsUsed(true)
    onPress?.()
    const isAllowed = await checkStoragePermission().catch(() => false)
    if (!isAllowed) return setIsRefused(true)
    const items = await pick()
    if (!items) return
    setPicked(items)
    setIsOpen(true)
  }
  const save = (medias: ProMedia[]) => {
    setIsOpen(false)
    onUploadSuccess(medias)
  }
  return (
    <>
      <Touchable disabled={disabled} aria-label={rest['aria-label']} onPress={() => void press()}>
        {children}
      </Touchable>
      {isUsed && (
        <>
          <ToSettingConfirmBox visible={isRefused} onConfirm={closeSettings} onClose={closeSettings} />
          <SlideLayer visible={isOpen}>
            <MediaUploadForm
              localUrls={picked}
              type={type}
              onSave={save}
              onClose={() => setIsOpen(false)}
              title={<FormattedMessage id="viewComponent.profile.media" defaultMessage="媒體檔案" />}
            />
          </SlideLayer>
        </>
      )}
    </>
  )
}
