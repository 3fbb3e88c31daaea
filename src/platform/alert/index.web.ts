import {openDialog} from '../browser/dialog'
import {defaultButton} from './defaultButton'
import type {ShowAlert} from './types'

export const showAlert: ShowAlert = (title, message, buttons = [], options) => {
  const shown = buttons.length ? buttons : [defaultButton()]
  const only = shown.length === 1 ? shown[0] : undefined
  // Dismissing the dialog counts as pressing its cancel button or, without one, its only button.
  const dismissButton = shown.find(button => button.style === 'cancel') ?? only
  openDialog({
    title,
    message,
    choices: shown.map(({text, onPress, style}) => ({
      text,
      onPress,
      isQuiet: style === 'cancel' && shown.length > 1,
      isDangerous: style === 'destructive',
    })),
    onDismiss: dismissButton || options?.cancelable ? () => dismissButton?.onPress?.() : undefined,
  })
}

export type * from './types'
