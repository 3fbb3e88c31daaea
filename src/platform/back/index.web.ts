/**
 * The browser's Back and Escape both act as the Android back button. A modal of the UI kit closes
 * itself on Escape; so Back is turned into an Escape, and what no modal took comes to the listeners.
 */
import type {Back} from './types'

interface Listener {
  run: () => boolean
  isLayer: boolean
}
const listeners: Listener[] = []

const askListeners = () => {
  const newestFirst = [...listeners].reverse()
  const inTurn = [...newestFirst.filter(({isLayer}) => isLayer), ...newestFirst.filter(({isLayer}) => !isLayer)]
  for (const {run} of inTurn) if (run()) return
}

// One entry of our own lies on top of the history: Back takes it away instead of leaving the app.
const guard = () => window.history.pushState('app', '')
if (window.history.state !== 'app') guard()
window.addEventListener('popstate', () => {
  guard()
  document.dispatchEvent(new KeyboardEvent('keyup', {key: 'Escape', bubbles: true}))
})

let isComposing = false
window.addEventListener(
  'keydown',
  event => {
    // Escape that ends the choice of a Chinese character belongs to the keyboard.
    if (event.key === 'Escape') isComposing = event.isComposing
  },
  true,
)
window.addEventListener('keyup', event => {
  if (event.key !== 'Escape') return
  if (!isComposing) askListeners()
  isComposing = false
})

export const back: Back = {
  onPress: (run, isLayer = false) => {
    const listener = {run, isLayer}
    listeners.push(listener)
    return () => {
      const at = listeners.indexOf(listener)
      if (at >= 0) listeners.splice(at, 1)
    }
  },
}

export type * from './types'
