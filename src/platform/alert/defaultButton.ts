import {appLanguage} from '../app-language'
import type {AlertButton} from './types'

/** The default button, for alerts that specify none. */
export const defaultButton = (): AlertButton => ({text: appLanguage.tag.startsWith('zh') ? '確定' : 'OK'})
