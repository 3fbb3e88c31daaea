import type {OwnMessage} from '@/Component/texts/OwnText'

export const tooManyPhotos: OwnMessage = {
  id: 'fileUploaderV2.uploadImageLimitExceeded',
  defaultMessage: '最多上傳{number}張照片',
  english: 'You can upload up to {number} photos',
}
