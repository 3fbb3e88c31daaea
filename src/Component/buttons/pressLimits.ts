import {useEffect, useState} from 'react'
import type {GestureResponderEvent} from 'react-native'
import {clock} from '@/platform/clock'
import {device} from '@/platform/device'
import {useIsOpen, useSteady} from '../hooks'

export type PressHandler = (event: GestureResponderEvent) => void

interface PressLimiter {
  /** Whether a press of this moment may run. A press that may not is lost. */
  admits(at?: number): boolean
  cancel(): void
}

/** Lets one press through per window. Dropped presses do not move the window. */
export function throttle(windowMs: number): PressLimiter {
  let last: number | null = null
  return {
    admits(at = clock.now()) {
      // A clock that was set back counts as elapsed, or the button would stay dead for hours.
      if (last !== null && at >= last && at - last <= windowMs) return false
      last = at
      return true
    },
    cancel() {},
  }
}

/** Lets a press through once none has come for the whole window: each dropped one starts the wait again. */
export function debounce(windowMs: number): PressLimiter {
  let stopWaiting: (() => void) | null = null
  return {
    admits() {
      const isBusy = stopWaiting !== null
      stopWaiting?.()
      stopWaiting = clock.after(windowMs, () => { stopWaiting = null })
      return !isBusy
    },
    cancel() {
      stopWaiting?.()
      stopWaiting = null
    },
  }
}

const DOUBLE_TAP_MS = 300
const DOUBLE_TAP_REACH = 24
let lastTap = {x: 0, y: 0, at: -Infinity, limiter: undefined as PressLimiter | undefined}

interface PressPlace extends Partial<GestureResponderEvent['nativeEvent']> {
  /** In browsers alone. */
  pointerType?: string
  /** There, too: which one of several quick clicks. */
  detail?: number
}

/**
 * The first tap of a double tap may have brought another screen or control, or closed a dialog: the second one falls on what
 * stands there now. Keys press at no place.
 */
function isSecondTapOfAnother(limiter: PressLimiter, at: number, event?: GestureResponderEvent): boolean {
  const {pageX: x, pageY: y, pointerType, detail = 0}: PressPlace = event?.nativeEvent ?? {}
  if (x === undefined || y === undefined) return false
  const passed = at - lastTap.at
  const isSecond = (!device.isBrowser || pointerType === 'touch' || detail > 1) && lastTap.limiter !== limiter
    && passed >= 0 && passed < DOUBLE_TAP_MS && Math.hypot(x - lastTap.x, y - lastTap.y) < DOUBLE_TAP_REACH
  if (!isSecond) lastTap = {x, y, at, limiter}
  return isSecond
}

/**
 * A press handler that stays the same between drawings, runs the newest `onPress` and drops the
 * presses that the limiter holds back, so that a double tap never submits twice.
 */
export function useLimitedPress(onPress: PressHandler | (() => void) | null | undefined, kind: typeof throttle, windowMs: number): PressHandler {
  const isOpen = useIsOpen()
  const [limiter] = useState(() => kind(windowMs))
  useEffect(() => () => limiter.cancel(), [limiter])
  return useSteady(event => {
    // When the finger came, not when a busy phone gets round to it.
    const at = event?.timeStamp ?? clock.now()
    if (isOpen.current && onPress && !isSecondTapOfAnother(limiter, at, event) && limiter.admits(at)) onPress(event)
  })
}
