/**
 * The browser's Back and the Escape key both act as Android's back button. The dialogs in `browser/dialog.ts` close on
 * Escape, so Back is turned into an Escape; the listeners get it only if no dialog has taken it.
 */
import type {Back} from './types'

interface Listener {
  run: () => boolean
  isLayer: boolean
}
const listeners: Listener[] = []

const callListeners = () => {
  const newestFirst = [...listeners].reverse()
  const layersFirst = [...newestFirst.filter(({isLayer}) => isLayer), ...newestFirst.filter(({isLayer}) => !isLayer)]
  for (const {run} of layersFirst) if (run()) return
}

// Keeps an extra entry on top of the browser's history: Back removes that entry instead of leaving the app.
const addGuardEntry = () => window.history.pushState('app', '')
if (window.history.state !== 'app') addGuardEntry()
window.addEventListener('popstate', () => {
  addGuardEntry()
  document.dispatchEvent(new KeyboardEvent('keyup', {key: 'Escape', bubbles: true}))
})

let isComposing = false
window.addEventListener(
  'keydown',
  event => {
    // While a Chinese character is being composed, Escape only closes the list of candidates.
    if (event.key === 'Escape') isComposing = event.isComposing
  },
  true,
)
window.addEventListener('keyup', event => {
  if (event.key !== 'Escape') return
  if (!isComposing) callListeners()
  isComposing = false
})

export const back: Back = {
  onPress: (run, isLayer = false) => {
    const listener = {run, isLayer}
    listeners.push(listener)
    return () => {
      const index = listeners.indexOf(listener)
      if (index >= 0) listeners.splice(index, 1)
    }
  },
}

export type * from './types'
