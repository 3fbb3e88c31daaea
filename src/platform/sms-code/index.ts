import {retrieveVerificationCode, startSmsHandling} from '@eabdullazyanov/react-native-sms-user-consent'
import {device} from '../device'
import type {OnSmsCode} from './types'

const DIGITS = 4

/** An iPhone's keyboard offers the code itself. */
export const onSmsCode: OnSmsCode = listener => {
  if (device.os === 'ios') return () => {}
  return startSmsHandling(event => {
    const code = retrieveVerificationCode(event?.sms ?? '', `(?<!\\d)\\d{${DIGITS}}(?!\\d)`)
    if (code) listener(code)
  })
}

export type * from './types'
