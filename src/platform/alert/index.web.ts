import {openDialog} from '../browser/dialog'
import {closing} from './closing'
import type {ShowAlert} from './types'

export const showAlert: ShowAlert = (title, message, buttons = [], options) => {
  const shown = buttons.length ? buttons : [closing()]
  const only = shown.length === 1 ? shown[0] : undefined
  // Leaving without an answer is the quiet answer, where there is one.
  const way = shown.find(button => button.style === 'cancel') ?? only
  openDialog({
    title,
    message,
    choices: shown.map(({text, onPress, style}) => ({
      text,
      onPress,
      isQuiet: style === 'cancel' && shown.length > 1,
      isDangerous: style === 'destructive',
    })),
    onDismiss: way || options?.cancelable ? () => way?.onPress?.() : undefined,
  })
}

export type * from './types'
