import type {ComponentType} from 'react'
import {showPhoneFrame} from './showPhoneFrame'

/** A wider window shows the app in a frame the size of a phone. */
const WIDEST_PHONE = 500

/** Loads and renders the app, in a wide window inside a frame. */
export const startApp = async (load: () => Promise<ComponentType>): Promise<void> => {
  const root = document.getElementById('root')
  if (!root) throw new Error('The page has no place for the app')
  if (window.innerWidth > WIDEST_PHONE && window.parent === window) return showPhoneFrame(root)
  const [{renderApp}, App] = await Promise.all([import('./renderApp'), load()])
  renderApp(App, root)
}
