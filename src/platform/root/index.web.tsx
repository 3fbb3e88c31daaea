import './bundler'
import type {ComponentType} from 'react'
import {AppRegistry} from 'react-native'
import {holdPhone} from './holdPhone'

/** Wider windows hold a phone instead of being one. */
const WIDEST_PHONE = 500

/** Loads the app and draws it, unless the window is too wide: then a phone in it does so. */
export const startApp = (load: () => ComponentType): void => {
  const root = document.getElementById('root')
  if (!root) throw new Error('The page has no place for the app')
  if (window.innerWidth > WIDEST_PHONE && window.parent === window) return holdPhone(root)
  AppRegistry.registerComponent('main', load)
  AppRegistry.runApplication('main', {rootTag: root})
}
