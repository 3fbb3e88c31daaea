import {createEmitter} from '../emitter'
import type {Keyboard} from './types'

const changes = createEmitter<[number, boolean]>()

export const fakeKeyboard = {
  dismissed: 0,
  show: (height = 300) => changes.emit(height, true),
  hide: () => changes.emit(0, false),
}

export const keyboard: Keyboard = {
  dismiss: () => void fakeKeyboard.dismissed++,
  onChange: changes.on,
}

export type * from './types'
