import {createEmitter} from '../emitter'
import type {Push} from './types'

const clicks = createEmitter<[string | undefined]>()

export const fakePush = {
  /** Every call in order: its name, then its arguments. */
  calls: [] as [name: keyof Push, ...args: unknown[]][],
  click: clicks.emit,
}

const keep =
  (name: keyof Push) =>
  (...args: unknown[]) =>
    void fakePush.calls.push([name, ...args])

export const push: Push = {
  canStartApp: true,
  start: keep('start'),
  onClick: clicks.on,
  showInForeground: keep('showInForeground'),
  logIn: keep('logIn'),
  logOut: keep('logOut'),
  addTag: keep('addTag'),
  removeTag: keep('removeTag'),
  optIn: keep('optIn'),
}

export type * from './types'
