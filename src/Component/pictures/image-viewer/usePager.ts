import {useEffect, useLayoutEffect, useMemo, useRef, useState} from 'react'
import {Animated, type GestureResponderEvent, PanResponder, type PanResponderGestureState} from 'react-native'
import {clock} from '@/platform/clock'

export interface Size {
  width: number
  height: number
}
interface Point {
  x: number
  y: number
}
interface Zoom extends Point {
  scale: number
}

interface PagerOptions {
  count: number
  firstIndex: number
  size: Size
  /** The pages are rotated by 90°, so a sideways movement of the finger is a vertical one for them. */
  isRotated: boolean
  canZoom: (index: number) => boolean
  onTap: () => void
  onSwipeDown: () => void
}

const MAX_SCALE = 4
const DOUBLE_TAP_SCALE = 2.5
const DOUBLE_TAP_MS = 250
/** Smaller movements of a finger still count as a tap. */
const TAP_SLOP = 8
/** In points per ms: a swipe of this speed turns the page, however short it is. */
const FLICK_SPEED = 0.3
/** A swipe down has to be longer than this. */
const SWIPE_DOWN_DISTANCE = 100
const noZoom: Zoom = {scale: 1, x: 0, y: 0}
const clamp = (value: number, limit: number) => Math.max(-limit, Math.min(limit, value))

export type Pager = ReturnType<typeof usePager>

/**
 * Gestures on a row of pictures: swipe sideways to turn the page or down to close, pinch or double-tap to zoom, drag a
 * zoomed picture.
 */
export function usePager(options: PagerOptions) {
  const [index, setIndex] = useState(options.firstIndex)
  const [values] = useState(() => ({
    across: new Animated.Value(0),
    down: new Animated.Value(0),
    scale: new Animated.Value(1),
    x: new Animated.Value(0),
    y: new Animated.Value(0),
  }))
  const latest = useRef({...options, index})
  useLayoutEffect(() => {
    latest.current = {...options, index}
  })

  const actions = useMemo(() => {
    let zoom = noZoom
    const setZoom = (next: Zoom) => {
      zoom = next
      values.scale.setValue(next.scale)
      values.x.setValue(next.x)
      values.y.setValue(next.y)
    }
    const animateTo = (value: Animated.Value, toValue: number) =>
      Animated.timing(value, {toValue, duration: 200, useNativeDriver: false}).start()
    /** Animates to the nearest scale and position that are allowed. */
    const settleZoom = (next: Zoom) => {
      const {size} = latest.current
      const scale = Math.min(MAX_SCALE, next.scale)
      zoom =
        scale < 1.05
          ? noZoom
          : {
              scale,
              x: clamp(next.x, (size.width * (scale - 1)) / 2),
              y: clamp(next.y, (size.height * (scale - 1)) / 2),
            }
      animateTo(values.scale, zoom.scale)
      animateTo(values.x, zoom.x)
      animateTo(values.y, zoom.y)
    }
    /** Changes the scale, but keeps this point of the picture where it is. */
    const zoomAt = (point: Point, scale: number, from: Zoom): Zoom => ({
      scale,
      x: point.x - ((point.x - from.x) * scale) / from.scale,
      y: point.y - ((point.y - from.y) * scale) / from.scale,
    })
    const turnPage = (step: number) => {
      const {index: current, count, size} = latest.current
      const target = Math.max(0, Math.min(count - 1, current + step))
      if (target !== current) {
        setZoom(noZoom)
        // The next swipe starts from the new page, even while the row is still moving there.
        latest.current.index = target
        setIndex(target)
      }
      animateTo(values.across, -target * size.width)
    }

    /** Converts a position in the window to one relative to the centre of the page. */
    const pointOf = ({pageX, pageY}: {pageX: number; pageY: number}): Point => {
      const {size, isRotated} = latest.current
      return isRotated
        ? {x: pageY - size.width / 2, y: size.height / 2 - pageX}
        : {x: pageX - size.width / 2, y: pageY - size.height / 2}
    }
    const deltaOf = ({dx, dy}: PanResponderGestureState): Point =>
      latest.current.isRotated ? {x: dy, y: -dx} : {x: dx, y: dy}

    /** A drag moves a zoomed picture. Swipes move the whole row: sideways to turn the page, down to close. */
    let gesture: 'none' | 'pinch' | 'drag' | 'swipeSideways' | 'swipeDown' = 'none'
    let startZoom = noZoom
    let startDelta: Point = {x: 0, y: 0}
    let startDistance = 0
    let startAcross = 0
    let cancelSingleTap: (() => void) | null = null

    const tap = (event: GestureResponderEvent) => {
      if (cancelSingleTap) {
        cancelSingleTap()
        cancelSingleTap = null
        if (!latest.current.canZoom(latest.current.index)) return
        settleZoom(zoom.scale > 1 ? noZoom : zoomAt(pointOf(event.nativeEvent), DOUBLE_TAP_SCALE, zoom))
        return
      }
      cancelSingleTap = clock.after(DOUBLE_TAP_MS, () => {
        cancelSingleTap = null
        latest.current.onTap()
      })
    }
    const move = (event: GestureResponderEvent, state: PanResponderGestureState) => {
      const delta = deltaOf(state)
      const [first, second] = event.nativeEvent.touches
      if (first && second) {
        if (!latest.current.canZoom(latest.current.index)) return
        const [a, b] = [pointOf(first), pointOf(second)]
        const distance = Math.hypot(a.x - b.x, a.y - b.y)
        if (gesture !== 'pinch') {
          gesture = 'pinch'
          startZoom = zoom
          startDistance = distance
        }
        // The fingers may go a little beyond the allowed scale; `settleZoom` corrects that at the end.
        const scale = Math.max(0.7, Math.min(MAX_SCALE * 1.2, (startZoom.scale * distance) / startDistance))
        setZoom(zoomAt({x: (a.x + b.x) / 2, y: (a.y + b.y) / 2}, scale, startZoom))
        return
      }
      if (gesture === 'pinch') return
      if (gesture === 'none') {
        if (Math.hypot(delta.x, delta.y) < TAP_SLOP) return
        const isSideways = Math.abs(delta.x) > Math.abs(delta.y)
        gesture = zoom.scale > 1 ? 'drag' : isSideways ? 'swipeSideways' : 'swipeDown'
        startZoom = zoom
        startDelta = delta
        if (gesture === 'swipeSideways')
          values.across.stopAnimation(across => {
            startAcross = across
          })
      }
      if (gesture === 'drag') {
        const {scale, x, y} = startZoom
        setZoom({scale, x: x + delta.x - startDelta.x, y: y + delta.y - startDelta.y})
      }
      if (gesture === 'swipeSideways') {
        const {count, size} = latest.current
        const across = startAcross + delta.x - startDelta.x
        const inRange = Math.max(-(count - 1) * size.width, Math.min(0, across))
        // Beyond the first and last page, the row follows the finger at a third of its speed.
        values.across.setValue(inRange + (across - inRange) / 3)
      }
      if (gesture === 'swipeDown') values.down.setValue(Math.max(0, delta.y))
    }
    const end = (event: GestureResponderEvent, state: PanResponderGestureState) => {
      const delta = deltaOf(state)
      const {size} = latest.current
      if (gesture === 'none') tap(event)
      if (gesture === 'pinch' || gesture === 'drag') settleZoom(zoom)
      if (gesture === 'swipeSideways') {
        const speed = latest.current.isRotated ? state.vy : state.vx
        const isFlick = Math.abs(speed) > FLICK_SPEED && Math.sign(speed) === Math.sign(delta.x)
        turnPage(isFlick || Math.abs(delta.x) > size.width / 5 ? -Math.sign(delta.x) : 0)
      }
      if (gesture === 'swipeDown') {
        if (delta.y > SWIPE_DOWN_DISTANCE) latest.current.onSwipeDown()
        animateTo(values.down, 0)
      }
      gesture = 'none'
    }
    const responder = PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onMoveShouldSetPanResponder: (_, {dx, dy}) => Math.hypot(dx, dy) > TAP_SLOP,
      onPanResponderGrant: () => {
        gesture = 'none'
      },
      onPanResponderMove: move,
      onPanResponderRelease: end,
      onPanResponderTerminate: end,
      onPanResponderTerminationRequest: () => false,
    })
    return {turnPage, handlers: responder.panHandlers, stop: () => cancelSingleTap?.()}
  }, [values])

  useEffect(() => actions.stop, [actions])
  const {width} = options.size
  useLayoutEffect(() => values.across.setValue(-latest.current.index * width), [width, values])
  return {index, values, turnPage: actions.turnPage, handlers: actions.handlers}
}
