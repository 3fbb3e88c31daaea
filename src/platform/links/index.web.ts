import {URL_SCHEMES} from '@/buildSettings'
import {phoneEvents, phone} from '../browser/phone'
import {isSafeAddress, isWebAddress, schemeOf} from './schemes'
import type {Links} from './types'

const alwaysSupported = ['http', 'https', 'tel', 'mailto', 'sms', URL_SCHEMES]

export const links: Links = {
  getInitial: async () => new URLSearchParams(window.location.search).get('link') || null,
  onLink: phoneEvents.link.on,
  onScreen: phoneEvents.screen.on,
  canOpen: async address =>
    isSafeAddress(address) && [...alwaysSupported, ...phone.apps].includes(schemeOf(address) ?? ''),
  open: async address => {
    if (!(await links.canOpen(address))) throw new Error('This phone cannot open the address')
    phone.opened.push(address)
    // URLs with the app's own scheme come straight back to it.
    if (schemeOf(address) === URL_SCHEMES) phoneEvents.link.emit(address)
    else if (isWebAddress(address) && phone.opensPages) window.open(address, '_blank', 'noopener')
  },
  openSettings: async () => void phone.opened.push('app-settings:'),
}

export type * from './types'
