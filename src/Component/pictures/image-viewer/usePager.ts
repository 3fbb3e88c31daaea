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
  /** The pages lie on their side, so the finger's way across is the page's way down. */
  isTurned: boolean
  canZoom: (index: number) => boolean
  onTap: () => void
  onSwipeDown: () => void
}

const MAX_SCALE = 4
const DOUBLE_TAP_SCALE = 2.5
const DOUBLE_TAP = 250
/** Points in a millisecond: so fast a finger turns the page however short its way. */
const FLICK = 0.3
const noZoom: Zoom = {scale: 1, x: 0, y: 0}
const clamp = (value: number, limit: number) => Math.max(-limit, Math.min(limit, value))

export type Pager = ReturnType<typeof usePager>

/** Fingers on a row of pictures: across turns the page, down closes, two zoom, and a zoomed picture is moved. */
export function usePager(options: PagerOptions) {
  const [index, setIndex] = useState(options.firstIndex)
  const [values] = useState(() => ({
    across: new Animated.Value(0),
    down: new Animated.Value(0),
    scale: new Animated.Value(1),
    x: new Animated.Value(0),
    y: new Animated.Value(0),
  }))
  const current = useRef({...options, index})
  useLayoutEffect(() => {
    current.current = {...options, index}
  })

  const actions = useMemo(() => {
    let zoom = noZoom
    const show = (next: Zoom) => {
      zoom = next
      values.scale.setValue(next.scale)
      values.x.setValue(next.x)
      values.y.setValue(next.y)
    }
    const glide = (value: Animated.Value, toValue: number) =>
      Animated.timing(value, {toValue, duration: 200, useNativeDriver: false}).start()
    const settle = (next: Zoom) => {
      const {size} = current.current
      const scale = Math.min(MAX_SCALE, next.scale)
      zoom =
        scale < 1.05
          ? noZoom
          : {
              scale,
              x: clamp(next.x, (size.width * (scale - 1)) / 2),
              y: clamp(next.y, (size.height * (scale - 1)) / 2),
            }
      glide(values.scale, zoom.scale)
      glide(values.x, zoom.x)
      glide(values.y, zoom.y)
    }
    /** The point under the fingers stays under them. */
    const zoomAt = (point: Point, scale: number, from: Zoom): Zoom => ({
      scale,
      x: point.x - ((point.x - from.x) * scale) / from.scale,
      y: point.y - ((point.y - from.y) * scale) / from.scale,
    })
    const turnPage = (step: number) => {
      const {index: at, count, size} = current.current
      const target = Math.max(0, Math.min(count - 1, at + step))
      if (target !== at) {
        show(noZoom)
        // The next swipe starts from here, also while the picture still glides to its place.
        current.current.index = target
        setIndex(target)
      }
      glide(values.across, -target * size.width)
    }

    /** A place on the window as seen from the middle of the page. */
    const placeOf = ({pageX, pageY}: {pageX: number; pageY: number}): Point => {
      const {size, isTurned} = current.current
      return isTurned
        ? {x: pageY - size.width / 2, y: size.height / 2 - pageX}
        : {x: pageX - size.width / 2, y: pageY - size.height / 2}
    }
    const wayOf = ({dx, dy}: PanResponderGestureState): Point =>
      current.current.isTurned ? {x: dy, y: -dx} : {x: dx, y: dy}

    let gesture: 'none' | 'pinch' | 'move' | 'page' | 'down' = 'none'
    let start = noZoom
    let startWay: Point = {x: 0, y: 0}
    let startDistance = 0
    let startAcross = 0
    let waitingTap: (() => void) | null = null

    const tap = (event: GestureResponderEvent) => {
      if (waitingTap) {
        waitingTap()
        waitingTap = null
        if (!current.current.canZoom(current.current.index)) return
        settle(zoom.scale > 1 ? noZoom : zoomAt(placeOf(event.nativeEvent), DOUBLE_TAP_SCALE, zoom))
        return
      }
      waitingTap = clock.after(DOUBLE_TAP, () => {
        waitingTap = null
        current.current.onTap()
      })
    }
    const move = (event: GestureResponderEvent, state: PanResponderGestureState) => {
      const way = wayOf(state)
      const [first, second] = event.nativeEvent.touches
      if (first && second) {
        if (!current.current.canZoom(current.current.index)) return
        const [a, b] = [placeOf(first), placeOf(second)]
        const distance = Math.hypot(a.x - b.x, a.y - b.y)
        if (gesture !== 'pinch') {
          gesture = 'pinch'
          start = zoom
          startDistance = distance
        }
        const scale = Math.max(0.7, Math.min(MAX_SCALE * 1.2, (start.scale * distance) / startDistance))
        show(zoomAt({x: (a.x + b.x) / 2, y: (a.y + b.y) / 2}, scale, start))
        return
      }
      if (gesture === 'pinch') return
      if (gesture === 'none') {
        if (Math.hypot(way.x, way.y) < 8) return
        gesture = zoom.scale > 1 ? 'move' : Math.abs(way.x) > Math.abs(way.y) ? 'page' : 'down'
        start = zoom
        startWay = way
        if (gesture === 'page')
          values.across.stopAnimation(across => {
            startAcross = across
          })
      }
      if (gesture === 'move') show({...start, x: start.x + way.x - startWay.x, y: start.y + way.y - startWay.y})
      if (gesture === 'page') {
        const {count, size} = current.current
        const across = startAcross + way.x - startWay.x
        const inRange = Math.max(-(count - 1) * size.width, Math.min(0, across))
        // Beyond the ends the row follows unwillingly.
        values.across.setValue(inRange + (across - inRange) / 3)
      }
      if (gesture === 'down') values.down.setValue(Math.max(0, way.y))
    }
    const end = (event: GestureResponderEvent, state: PanResponderGestureState) => {
      const way = wayOf(state)
      const {size} = current.current
      if (gesture === 'none') tap(event)
      if (gesture === 'pinch' || gesture === 'move') settle(zoom)
      if (gesture === 'page') {
        const speed = current.current.isTurned ? state.vy : state.vx
        const isFlick = Math.abs(speed) > FLICK && Math.sign(speed) === Math.sign(way.x)
        turnPage(isFlick || Math.abs(way.x) > size.width / 5 ? -Math.sign(way.x) : 0)
      }
      if (gesture === 'down') {
        if (way.y > 100) current.current.onSwipeDown()
        glide(values.down, 0)
      }
      gesture = 'none'
    }
    const responder = PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onMoveShouldSetPanResponder: (_, {dx, dy}) => Math.hypot(dx, dy) > 8,
      onPanResponderGrant: () => {
        gesture = 'none'
      },
      onPanResponderMove: move,
      onPanResponderRelease: end,
      onPanResponderTerminate: end,
      onPanResponderTerminationRequest: () => false,
    })
    return {turnPage, handlers: responder.panHandlers, stop: () => waitingTap?.()}
  }, [values])

  useEffect(() => actions.stop, [actions])
  const {width} = options.size
  useLayoutEffect(() => values.across.setValue(-current.current.index * width), [width, values])
  return {index, values, turnPage: actions.turnPage, handlers: actions.handlers}
}
