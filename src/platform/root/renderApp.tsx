import type {ComponentType} from 'react'
import {AppRegistry} from 'react-native'
import {SafeAreaInsetsContext} from 'react-native-safe-area-context'
import {device} from '../device'

const insets = {top: device.statusBarHeight, bottom: device.safeAreaBottom, left: 0, right: 0}

/** React Native for the web lets the space bar press only buttons. This adds the other controls. */
const pressWithSpace = (event: KeyboardEvent) => {
  const {target} = event
  if (
    event.key !== ' ' ||
    !(target instanceof HTMLElement) ||
    !target.matches('[role=switch], [role=checkbox], [role=radio], [role=tab]')
  )
    return
  // Otherwise the page would scroll.
  event.preventDefault()
  if (!event.repeat) target.click()
}

/** Renders the app. A browser has no notch, so the safe area insets are those of the simulated phone. */
export const renderApp = (App: ComponentType, rootTag: HTMLElement): void => {
  const BrowserWindow = () => (
    <SafeAreaInsetsContext.Provider value={insets}>
      <App />
    </SafeAreaInsetsContext.Provider>
  )
  document.addEventListener('keydown', pressWithSpace)
  AppRegistry.registerComponent('main', () => BrowserWindow)
  AppRegistry.runApplication('main', {rootTag})
}
