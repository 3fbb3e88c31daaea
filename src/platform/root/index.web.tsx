import './bundler'
import type {ComponentType} from 'react'
import {AppRegistry} from 'react-native'
import {SafeAreaInsetsContext} from 'react-native-safe-area-context'
import {device} from '../device'
import {holdPhone} from './holdPhone'

/** Wider windows hold a phone instead of being one. */
const WIDEST_PHONE = 500

const insets = {top: device.statusBarHeight, bottom: device.safeAreaBottom, left: 0, right: 0}

/** A browser has no notch: the bars and edges are those of the phone that it plays. */
const onPlayedPhone = (App: ComponentType) =>
  function BrowserWindow() {
    return <SafeAreaInsetsContext.Provider value={insets}><App /></SafeAreaInsetsContext.Provider>
  }

/** Loads the app and draws it, unless the window is too wide: then a phone in it does so. */
export const startApp = (load: () => ComponentType): void => {
  const root = document.getElementById('root')
  if (!root) throw new Error('The page has no place for the app')
  if (window.innerWidth > WIDEST_PHONE && window.parent === window) return holdPhone(root)
  AppRegistry.registerComponent('main', () => onPlayedPhone(load()))
  AppRegistry.runApplication('main', {rootTag: root})
}
