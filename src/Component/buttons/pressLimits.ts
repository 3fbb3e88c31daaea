import {useState} from 'react'
import type {GestureResponderEvent} from 'react-native'
import {clock} from '@/platform/clock'
import {device} from '@/platform/device'
import {useIsMounted, useStableCallback} from '../hooks'

export type PressHandler = (event: GestureResponderEvent) => void

interface PressTime {
  /** When the touch happened: the event's own timestamp, which is not a time of day. */
  touched: number
  /** When the app handled the press, which may be much later on a busy phone. */
  handled: number
}

const timeOf = (event?: GestureResponderEvent): PressTime => ({
  touched: event?.timeStamp ?? clock.now(),
  handled: clock.now(),
})

/**
 * Compares both times: a long render may separate the taps of a double tap, and a pro who presses again because a busy
 * phone does not react means the same press. A clock that was set back must not block the button for hours.
 */
const isWithin = (ms: number, last: PressTime, now: PressTime) =>
  [now.touched - last.touched, now.handled - last.handled].some(elapsed => elapsed >= 0 && elapsed <= ms)

interface PressLimiter {
  /** Whether a press at this moment may run; if not, it is dropped. */
  admits(now?: PressTime): boolean
}

function limit(windowMs: number, restartsOnDrop: boolean): PressLimiter {
  let last: PressTime | undefined
  return {
    admits(now = timeOf()) {
      const isTooSoon = last !== undefined && isWithin(windowMs, last, now)
      if (!isTooSoon || restartsOnDrop) last = now
      return !isTooSoon
    },
  }
}

/** Lets one press through per window. Dropped presses do not move the window. */
export const throttle = (windowMs: number) => limit(windowMs, false)

/** Lets a press through once none has come for the whole window: each dropped one starts the wait again. */
export const debounce = (windowMs: number) => limit(windowMs, true)

const DOUBLE_TAP_MS = 300
/** Two taps further apart than this are no double tap. */
const DOUBLE_TAP_DISTANCE = 24
let lastTap: {x: number; y: number; time: PressTime; limiter: PressLimiter} | undefined

interface NativePress extends Partial<GestureResponderEvent['nativeEvent']> {
  /** Browsers only: "touch", "mouse" or "pen". */
  pointerType?: string
  /** Browsers only: how many quick clicks there have been in a row, 2 for a double click. */
  detail?: number
}

/**
 * Whether this is the second tap of a double tap that began on another control. The first tap may have opened a screen
 * or closed a dialog, and the second would press whatever is there now. Key presses never count.
 */
function isDoubleTapAcrossControls(limiter: PressLimiter, time: PressTime, event?: GestureResponderEvent): boolean {
  const {pageX: x, pageY: y, pointerType, detail = 0}: NativePress = event?.nativeEvent ?? {}
  if (x === undefined || y === undefined) return false
  const isSecond =
    (!device.isBrowser || pointerType === 'touch' || detail > 1) &&
    !!lastTap &&
    lastTap.limiter !== limiter &&
    isWithin(DOUBLE_TAP_MS, lastTap.time, time) &&
    Math.hypot(x - lastTap.x, y - lastTap.y) < DOUBLE_TAP_DISTANCE
  if (!isSecond) lastTap = {x, y, time, limiter}
  return isSecond
}

/**
 * A press handler that is stable between renders, runs the newest `onPress` and drops the presses that the limiter
 * rejects, so that a double tap never submits twice. With a `windowMs` of 0 all quick presses count, except the second
 * tap of a double tap that began on another control.
 */
export function useLimitedPress(
  onPress: PressHandler | (() => void) | null | undefined,
  createLimiter: typeof throttle,
  windowMs: number,
): PressHandler {
  const isMounted = useIsMounted()
  const [limiter] = useState(() => createLimiter(windowMs))
  return useStableCallback(event => {
    const time = timeOf(event)
    if (isMounted.current && onPress && !isDoubleTapAcrossControls(limiter, time, event) && limiter.admits(time))
      onPress(event)
  })
}
