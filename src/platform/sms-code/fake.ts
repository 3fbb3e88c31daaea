import {createEmitter} from '../emitter'
import type {OnSmsCode} from './types'

const codes = createEmitter<[string]>()

export const fakeSmsCode = {arrive: codes.emit}

export const onSmsCode: OnSmsCode = codes.on

export type * from './types'
