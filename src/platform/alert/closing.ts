import {appLanguage} from '../app-language'
import type {AlertButton} from './types'

/** What an alert without buttons of its own is closed with. */
export const closing = (): AlertButton => ({text: appLanguage.tag.startsWith('zh') ? '確定' : 'OK'})
