import {useState} from 'react'
import type {GestureResponderEvent} from 'react-native'
import {clock} from '@/platform/clock'
import {device} from '@/platform/device'
import {useIsOpen, useSteady} from '../hooks'

export type PressHandler = (event: GestureResponderEvent) => void

interface PressTime {
  /** When the finger came, by a clock of the phone's own. */
  felt: number
  /** When a busy phone got round to it. */
  handled: number
}

const timeOf = (event?: GestureResponderEvent): PressTime => ({
  felt: event?.timeStamp ?? clock.now(),
  handled: clock.now(),
})

/**
 * By either time: a long drawing may lie between the two taps of a double tap, and whoever presses again because the phone
 * does not answer means the same press. A clock that was set back counts as elapsed, or the button would stay dead for hours.
 */
const isWithin = (ms: number, last: PressTime, now: PressTime) =>
  [now.felt - last.felt, now.handled - last.handled].some(passed => passed >= 0 && passed <= ms)

interface PressLimiter {
  /** Whether a press of this moment may run. A press that may not is lost. */
  admits(now?: PressTime): boolean
}

function limit(windowMs: number, isMovedByDropped: boolean): PressLimiter {
  let last: PressTime | undefined
  return {
    admits(now = timeOf()) {
      const isTooSoon = last !== undefined && isWithin(windowMs, last, now)
      if (!isTooSoon || isMovedByDropped) last = now
      return !isTooSoon
    },
  }
}

/** Lets one press through per window. Dropped presses do not move the window. */
export const throttle = (windowMs: number) => limit(windowMs, false)

/** Lets a press through once none has come for the whole window: each dropped one starts the wait again. */
export const debounce = (windowMs: number) => limit(windowMs, true)

const DOUBLE_TAP_MS = 300
const DOUBLE_TAP_REACH = 24
let lastTap: {x: number; y: number; time: PressTime; limiter: PressLimiter} | undefined

interface PressPlace extends Partial<GestureResponderEvent['nativeEvent']> {
  /** In browsers alone. */
  pointerType?: string
  /** In browsers alone: which one of several quick clicks. */
  detail?: number
}

/**
 * The first tap of a double tap may have brought another screen or control, or closed a dialog: the second one falls on what
 * stands there now. Keys press at no place.
 */
function isSecondTapOfAnother(limiter: PressLimiter, time: PressTime, event?: GestureResponderEvent): boolean {
  const {pageX: x, pageY: y, pointerType, detail = 0}: PressPlace = event?.nativeEvent ?? {}
  if (x === undefined || y === undefined) return false
  const isSecond =
    (!device.isBrowser || pointerType === 'touch' || detail > 1) &&
    !!lastTap &&
    lastTap.limiter !== limiter &&
    isWithin(DOUBLE_TAP_MS, lastTap.time, time) &&
    Math.hypot(x - lastTap.x, y - lastTap.y) < DOUBLE_TAP_REACH
  if (!isSecond) lastTap = {x, y, time, limiter}
  return isSecond
}

/**
 * A press handler that stays the same between drawings, runs the newest `onPress` and drops the
 * presses that the limiter holds back, so that a double tap never submits twice.
 */
export function useLimitedPress(
  onPress: PressHandler | (() => void) | null | undefined,
  kind: typeof throttle,
  windowMs: number,
): PressHandler {
  const isOpen = useIsOpen()
  const [limiter] = useState(() => kind(windowMs))
  return useSteady(event => {
    const time = timeOf(event)
    if (isOpen.current && onPress && !isSecondTapOfAnother(limiter, time, event) && limiter.admits(time)) onPress(event)
  })
}
