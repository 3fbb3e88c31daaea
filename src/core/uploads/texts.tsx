import type {Displayable} from '@/Component/displayable'
import {OwnText} from '@/Component/texts/OwnText'
import type {OwnMessage} from '@/Component/texts/OwnText'
import {UNREADABLE} from '@/platform/photos/types'

export const tooManyPhotos: OwnMessage = {
  id: 'fileUploaderV2.uploadImageLimitExceeded',
  defaultMessage: '最多上傳{number}張照片',
  english: 'You can upload up to {number} photos',
}

export const unreadableFile = (
  <OwnText
    id="fileUploaderV2.unreadableFile"
    defaultMessage="未能讀取檔案，請重新選擇。"
    english="This file could not be read. Please choose it again."
  />
)

/** The message to show for a picker's error. */
export const pickingFailure = (error: string): Displayable => (error === UNREADABLE ? unreadableFile : error)
