import type {ComponentType} from 'react'
import {holdPhone} from './holdPhone'

/** Wider windows hold a phone instead of being one. */
const WIDEST_PHONE = 500

/** Fetches the app and draws it, unless the window is too wide: then a phone in it does so. */
export const startApp = async (load: () => Promise<ComponentType>): Promise<void> => {
  const root = document.getElementById('root')
  if (!root) throw new Error('The page has no place for the app')
  if (window.innerWidth > WIDEST_PHONE && window.parent === window) return holdPhone(root)
  const [{drawApp}, App] = await Promise.all([import('./drawApp'), load()])
  drawApp(App, root)
}
