import type {Pointer} from './types'

let isPressed = false
let waiting: (() => void)[] = []

window.addEventListener('mousedown', () => void (isPressed = true), true)
window.addEventListener(
  'mouseup',
  () => {
    // The browser sends the click right after `mouseup`.
    setTimeout(() => {
      isPressed = false
      const runs = waiting
      waiting = []
      runs.forEach(run => run())
    })
  },
  true,
)

export const pointer: Pointer = {
  afterPress: run => {
    if (isPressed) waiting.push(run)
    else run()
  },
}

export type * from './types'
