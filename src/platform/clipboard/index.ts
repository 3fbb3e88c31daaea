import {setStringAsync} from 'expo-clipboard'
import type {CopyText} from './types'

export const copyText: CopyText = async text => void (await setStringAsync(text))

export type * from './types'
