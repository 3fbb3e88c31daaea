import type {ComponentType} from 'react'
import {AppRegistry} from 'react-native'
import {SafeAreaInsetsContext} from 'react-native-safe-area-context'
import {device} from '../device'

const insets = {top: device.statusBarHeight, bottom: device.safeAreaBottom, left: 0, right: 0}

/** Fills the page with the app. A browser has no notch: the bars and edges are those of the phone that it plays. */
export const drawApp = (App: ComponentType, rootTag: HTMLElement): void => {
  const BrowserWindow = () => <SafeAreaInsetsContext.Provider value={insets}><App /></SafeAreaInsetsContext.Provider>
  AppRegistry.registerComponent('main', () => BrowserWindow)
  AppRegistry.runApplication('main', {rootTag})
}
