import type {OnSmsCode} from './types'

/** Phones' keyboards offer the code to a field that asks for one; nothing else reads text messages. */
export const onSmsCode: OnSmsCode = () => () => {}

export type * from './types'
