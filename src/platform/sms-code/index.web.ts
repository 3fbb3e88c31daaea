import {phoneEvents} from '../browser/phone'
import type {OnSmsCode} from './types'

export const onSmsCode: OnSmsCode = phoneEvents.smsCode.on

export type * from './types'
