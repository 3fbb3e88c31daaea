import {createEmitter} from '../emitter'
import {isSafeAddress, schemeOf} from './schemes'
import type {Links} from './types'

const arriving = createEmitter<[string]>()

/** The URLs that the app has opened, and the links that it gets. */
export const fakeLinks = {
  initial: null as string | null,
  opened: [] as string[],
  /** Schemes that no app on this phone opens. */
  missing: [] as string[],
  settingsOpened: 0,
  arrive: arriving.emit,
}

export const links: Links = {
  getInitial: async () => fakeLinks.initial,
  onLink: arriving.on,
  onScreen: () => () => {},
  canOpen: async address => isSafeAddress(address) && !fakeLinks.missing.includes(schemeOf(address) ?? ''),
  open: async address => {
    if (!(await links.canOpen(address))) throw new Error('This address cannot be opened')
    fakeLinks.opened.push(address)
  },
  openSettings: async () => void fakeLinks.settingsOpened++,
}

export type * from './types'
