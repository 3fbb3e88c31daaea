import {Share as ShareSheet} from 'react-native'
import {device} from '../device'
import type {Share} from './types'

export const share: Share = async ({message = '', url, title}) => {
  // Android's sheet takes text only.
  const text = device.os === 'android' ? [message, url].filter(Boolean).join('\n') : message
  await ShareSheet.share(url && device.os === 'ios' ? {message: text, url, title} : {message: text, title})
}

export type * from './types'
