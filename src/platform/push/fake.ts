import {createEmitter} from '../emitter'
import type {Push} from './types'

const clicks = createEmitter<[string | undefined]>()

export const fakePush = {
  /** Every call in order: its name, then its arguments. */
  calls: [] as [name: keyof Push, ...args: unknown[]][],
  click: clicks.emit,
}

const record =
  (name: keyof Push) =>
  (...args: unknown[]) =>
    void fakePush.calls.push([name, ...args])

export const push: Push = {
  canStartApp: true,
  start: record('start'),
  onClick: clicks.on,
  showInForeground: record('showInForeground'),
  logIn: record('logIn'),
  logOut: record('logOut'),
  addTag: record('addTag'),
  removeTag: record('removeTag'),
  optIn: record('optIn'),
}

export type * from './types'
