import {useLayoutEffect, useMemo, useRef, useState} from 'react'
import {Animated} from 'react-native'
import type {GestureResponderEvent, View} from 'react-native'
import type {PictureSize} from '@/platform/photos'
import type {CropParams} from './cropGeometry'

/** The position and scale of the picture. */
export type PanZoom = Pick<CropParams, 'positionX' | 'positionY' | 'scale'>

interface PanZoomOptions {
  area: PictureSize
  fittedSize: PictureSize
  minScale: number
  onChange: (panZoom: PanZoom) => void
}

/** The largest zoom, as a multiple of the smallest. */
const MAX_ZOOM = 5

const clamp = (value: number, least: number, most: number) => Math.max(least, Math.min(most, value))

/** Limits the position, so that the picture always covers the whole area. */
function withinLimits({positionX, positionY, scale}: PanZoom, {area, fittedSize}: PanZoomOptions): PanZoom {
  const limit = (position: number, side: keyof PictureSize) => {
    const furthest = Math.max(0, (fittedSize[side] - area[side] / scale) / 2)
    return clamp(position, -furthest, furthest)
  }
  return {positionX: limit(positionX, 'width'), positionY: limit(positionY, 'height'), scale}
}

/** One finger moves the picture; two fingers or a mouse wheel zoom it around the point beneath them. */
export function usePanZoom(options: PanZoomOptions) {
  const view = useRef<View>(null)
  const latest = useRef(options)
  useLayoutEffect(() => {
    latest.current = options
  })
  const [values] = useState(() => ({
    x: new Animated.Value(0),
    y: new Animated.Value(0),
    scale: new Animated.Value(options.minScale),
  }))

  const handlers = useMemo(() => {
    let current: PanZoom = {positionX: 0, positionY: 0, scale: latest.current.minScale}
    /** The centre of the area on the screen. */
    let centre = {x: 0, y: 0}
    /** The fingers at the last event: the point between them, relative to the centre, and their distance. */
    let touch = {fingers: 0, x: 0, y: 0, spread: 1}

    /** Zooms the picture, and moves the part of it that was beneath `from` beneath `to`. */
    const move = (from: {x: number; y: number}, to: {x: number; y: number}, zoom: number) => {
      const {minScale} = latest.current
      const scale = clamp(current.scale * zoom, minScale, minScale * MAX_ZOOM)
      current = withinLimits(
        {
          positionX: current.positionX + to.x / scale - from.x / current.scale,
          positionY: current.positionY + to.y / scale - from.y / current.scale,
          scale,
        },
        latest.current,
      )
      values.x.setValue(current.positionX)
      values.y.setValue(current.positionY)
      values.scale.setValue(current.scale)
      latest.current.onChange(current)
    }
    const touchOf = ({nativeEvent: {touches}}: GestureResponderEvent) => {
      const [first, second = first] = touches
      if (!first || !second) return {...touch, fingers: 0}
      return {
        fingers: Math.min(2, touches.length),
        x: (first.pageX + second.pageX) / 2 - centre.x,
        y: (first.pageY + second.pageY) / 2 - centre.y,
        spread: Math.hypot(first.pageX - second.pageX, first.pageY - second.pageY) || 1,
      }
    }
    const measure = () =>
      view.current?.measureInWindow((x, y, width, height) => {
        centre = {x: x + width / 2, y: y + height / 2}
      })
    return {
      onLayout: measure,
      onStartShouldSetResponder: () => true,
      onResponderTerminationRequest: () => false,
      onResponderGrant: (event: GestureResponderEvent) => {
        measure()
        touch = touchOf(event)
      },
      onResponderMove: (event: GestureResponderEvent) => {
        const next = touchOf(event)
        // Adding or lifting a finger does not move the picture; it only starts a new movement.
        if (next.fingers === touch.fingers) move(touch, next, next.spread / touch.spread)
        touch = next
      },
      onWheel: ({deltaY, clientX, clientY}: {deltaY: number; clientX: number; clientY: number}) => {
        const pointer = {x: clientX - centre.x, y: clientY - centre.y}
        move(pointer, pointer, Math.exp(-deltaY / 400))
      },
    }
  }, [values])

  return {view, handlers, transform: [{scale: values.scale}, {translateX: values.x}, {translateY: values.y}]}
}
