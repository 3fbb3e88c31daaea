import {arrivals} from '../browser/phone'
import type {OnSmsCode} from './types'

export const onSmsCode: OnSmsCode = arrivals.smsCode.on

export type * from './types'
