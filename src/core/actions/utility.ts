import type {MultipartPart} from '@/platform/http/types'
import {createRequestTypes} from './requestTypes'

export const UPLOAD_PHOTO = createRequestTypes('UPLOAD_PHOTO')
export const CHECK_ONLINE_STATUS = createRequestTypes('CHECK_ONLINE_STATUS')
export const CLEAR_PHOTO = 'CLEAR_PHOTO'
export const DISABLE_KEYBOARD_SPACER = 'DISABLE_KEYBOARD_SPACER'

/** `data` is the picture's content in Base64. */
export function pictureParts(mediaCategory: string, data: string, fileName: string): MultipartPart[] {
  return [
    {name: 'mediaCategory', data: mediaCategory},
    {name: 'mediaFile', type: 'image/jpeg', filename: `${fileName}.jpg`, data},
  ]
}

export const uploadPhoto = (mediaCategory: string, data: string, fileName: string, profileId?: string) => ({
  type: UPLOAD_PHOTO.REQUEST,
  attach: [
    ...pictureParts(mediaCategory, data, fileName),
    ...(profileId ? [{name: 'profileId', data: profileId}] : []),
  ],
})
export const clearPhoto = () => ({type: CLEAR_PHOTO}) as const
export const checkOnlineStatus = (userId: string) => ({type: CHECK_ONLINE_STATUS.REQUEST, params: {userId: [userId]}})
export const disableKeyboardSpacer = (state: boolean) => ({type: DISABLE_KEYBOARD_SPACER, state}) as const
