import {Alert} from 'react-native'
import {defaultButton} from './defaultButton'
import type {ShowAlert} from './types'

export const showAlert: ShowAlert = (title, message, buttons = [defaultButton()], options) =>
  Alert.alert(title, message, buttons, options)

export type * from './types'
