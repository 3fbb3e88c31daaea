import {Alert} from 'react-native'
import {closing} from './closing'
import type {ShowAlert} from './types'

export const showAlert: ShowAlert = (title, message, buttons = [closing()], options) =>
  Alert.alert(title, message, buttons, options)

export type * from './types'
