import {useLayoutEffect, useRef, useState} from 'react'
import {View} from 'react-native'
import type {GestureResponderEvent} from 'react-native'
import {clock} from '../clock'
import type {DraggableProps} from './types'

/** Smaller movements of a resting finger are ignored. */
const SLACK = 8

export function Draggable(props: DraggableProps) {
  const latest = useRef(props)
  useLayoutEffect(() => {
    latest.current = props
  })
  const [handlers] = useState(() => {
    let from = {x: 0, y: 0}
    let isDragging = false
    let stopWaiting = () => {}

    const offsetOf = ({nativeEvent: {pageX, pageY}}: GestureResponderEvent) => ({x: pageX - from.x, y: pageY - from.y})
    const end = () => {
      stopWaiting()
      if (isDragging) latest.current.onEnd()
      isDragging = false
    }
    return {
      onTouchStart: ({nativeEvent: {pageX, pageY, touches}}: GestureResponderEvent) => {
        end()
        if (touches.length > 1) return
        from = {x: pageX, y: pageY}
        stopWaiting = clock.after(latest.current.holdDelay, () => {
          isDragging = true
          latest.current.onStart()
        })
      },
      onTouchMove: (event: GestureResponderEvent) => {
        const {x, y} = offsetOf(event)
        if (isDragging) latest.current.onMove(x, y)
        else if (Math.hypot(x, y) > SLACK) stopWaiting()
      },
      onTouchEnd: end,
      // The surrounding list has begun to scroll.
      onTouchCancel: end,
      // A drag takes the touch away from buttons in the content and from the surrounding list.
      onMoveShouldSetResponderCapture: () => isDragging,
      onResponderGrant: () => true,
      onResponderTerminationRequest: () => false,
    }
  })
  return (
    <View {...handlers} style={props.style}>
      {props.children}
    </View>
  )
}

export type * from './types'
