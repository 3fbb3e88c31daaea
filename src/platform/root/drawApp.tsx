import type {ComponentType} from 'react'
import {AppRegistry} from 'react-native'
import {SafeAreaInsetsContext} from 'react-native-safe-area-context'
import {device} from '../device'

const insets = {top: device.statusBarHeight, bottom: device.safeAreaBottom, left: 0, right: 0}

/** The UI kit presses with Space only what is a button. */
const pressWithSpace = (event: KeyboardEvent) => {
  const {target} = event
  if (
    event.key !== ' ' ||
    !(target instanceof HTMLElement) ||
    !target.matches('[role=switch], [role=checkbox], [role=radio], [role=tab]')
  )
    return
  // Else the page scrolls.
  event.preventDefault()
  if (!event.repeat) target.click()
}

/** Fills the page with the app. A browser has no notch: the bars and edges are those of the phone that it plays. */
export const drawApp = (App: ComponentType, rootTag: HTMLElement): void => {
  const BrowserWindow = () => (
    <SafeAreaInsetsContext.Provider value={insets}>
      <App />
    </SafeAreaInsetsContext.Provider>
  )
  document.addEventListener('keydown', pressWithSpace)
  AppRegistry.registerComponent('main', () => BrowserWindow)
  AppRegistry.runApplication('main', {rootTag})
}
