import {useLayoutEffect, useMemo, useRef, useState} from 'react'
import {Animated} from 'react-native'
import type {GestureResponderEvent, View} from 'react-native'
import type {PictureSize} from '@/platform/photos'
import type {CropParams} from './cropGeometry'

export type Place = Pick<CropParams, 'positionX' | 'positionY' | 'scale'>

interface PanZoomOptions {
  area: PictureSize
  fittedSize: PictureSize
  minScale: number
  onChange: (place: Place) => void
}

/** The largest zoom, as a multiple of the smallest. */
const MAX_ZOOM = 5

const clamp = (value: number, least: number, most: number) => Math.max(least, Math.min(most, value))

/** The nearest place at which the picture still covers the whole area. */
function covering({positionX, positionY, scale}: Place, {area, fittedSize}: PanZoomOptions): Place {
  const within = (position: number, side: keyof PictureSize) => {
    const room = Math.max(0, (fittedSize[side] - area[side] / scale) / 2)
    return clamp(position, -room, room)
  }
  return {positionX: within(positionX, 'width'), positionY: within(positionY, 'height'), scale}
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
    let place: Place = {positionX: 0, positionY: 0, scale: latest.current.minScale}
    /** The middle of the area on the screen. */
    let middle = {x: 0, y: 0}
    let held = {fingers: 0, x: 0, y: 0, spread: 1}

    const moveTo = (from: {x: number; y: number}, to: {x: number; y: number}, zoom: number) => {
      const {minScale} = latest.current
      const scale = clamp(place.scale * zoom, minScale, minScale * MAX_ZOOM)
      place = covering(
        {
          positionX: place.positionX + to.x / scale - from.x / place.scale,
          positionY: place.positionY + to.y / scale - from.y / place.scale,
          scale,
        },
        latest.current,
      )
      values.x.setValue(place.positionX)
      values.y.setValue(place.positionY)
      values.scale.setValue(place.scale)
      latest.current.onChange(place)
    }
    const fingersOf = ({nativeEvent: {touches}}: GestureResponderEvent) => {
      const [first, second = first] = touches
      if (!first || !second) return {...held, fingers: 0}
      return {
        fingers: Math.min(2, touches.length),
        x: (first.pageX + second.pageX) / 2 - middle.x,
        y: (first.pageY + second.pageY) / 2 - middle.y,
        spread: Math.hypot(first.pageX - second.pageX, first.pageY - second.pageY) || 1,
      }
    }
    const measure = () =>
      view.current?.measureInWindow((x, y, width, height) => {
        middle = {x: x + width / 2, y: y + height / 2}
      })
    return {
      onLayout: measure,
      onStartShouldSetResponder: () => true,
      onResponderTerminationRequest: () => false,
      onResponderGrant: (event: GestureResponderEvent) => {
        measure()
        held = fingersOf(event)
      },
      onResponderMove: (event: GestureResponderEvent) => {
        const now = fingersOf(event)
        // Adding or lifting a finger does not move the picture; it only starts a new movement.
        if (now.fingers === held.fingers) moveTo(held, now, now.spread / held.spread)
        held = now
      },
      onWheel: ({deltaY, clientX, clientY}: {deltaY: number; clientX: number; clientY: number}) => {
        const pointer = {x: clientX - middle.x, y: clientY - middle.y}
        moveTo(pointer, pointer, Math.exp(-deltaY / 400))
      },
    }
  }, [values])

  return {view, handlers, transform: [{scale: values.scale}, {translateX: values.x}, {translateY: values.y}]}
}
