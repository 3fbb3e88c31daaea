import {useEffect, useLayoutEffect, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import type {ViewStyle} from 'react-native'
import {clock} from '../clock'
import type {DraggableProps} from './types'

/** Smaller movements of a resting finger, or of a mouse during a click, are ignored. */
const SLACK = 8

export function Draggable({style, children, ...props}: DraggableProps) {
  const view = useRef<View>(null)
  const latest = useRef(props)
  useLayoutEffect(() => {
    latest.current = props
  })
  // On the web the ref of a view is its DOM element.
  useEffect(() => followPointer(view.current as unknown as HTMLElement, () => latest.current), [])
  return (
    <View ref={view} style={[styles.content, style]}>
      {children}
    </View>
  )
}

function followPointer(element: HTMLElement, getProps: () => DraggableProps): () => void {
  let from: PointerEvent | undefined
  let isDragging = false
  let stopWaiting = () => {}

  const start = () => {
    stopWaiting()
    isDragging = true
    getProps().onStart()
  }
  const move = (event: PointerEvent) => {
    if (event.pointerId !== from?.pointerId) return
    const [across, down] = [event.clientX - from.clientX, event.clientY - from.clientY]
    if (!isDragging && Math.hypot(across, down) > SLACK) {
      if (event.pointerType !== 'mouse') return end()
      start()
    }
    if (isDragging) getProps().onMove(across, down)
  }
  const end = () => {
    stopWaiting()
    from = undefined
    if (!isDragging) return
    isDragging = false
    getProps().onEnd()
    // Swallows the click that the browser sends after a drag.
    const click = new AbortController()
    window.addEventListener('click', event => event.stopPropagation(), {capture: true, signal: click.signal})
    clock.after(0, () => click.abort())
  }

  const abort = new AbortController()
  const {signal} = abort
  element.addEventListener(
    'pointerdown',
    event => {
      if (!event.isPrimary || event.button !== 0) return
      from = event
      stopWaiting = clock.after(getProps().holdDelay, start)
    },
    {signal},
  )
  // The pointer may leave the element during a drag, and be released anywhere.
  window.addEventListener('pointermove', move, {signal})
  window.addEventListener('pointerup', end, {signal})
  window.addEventListener('pointercancel', end, {signal})
  // A dragging finger must not scroll the page or open the browser's context menu.
  element.addEventListener('touchmove', event => void (isDragging && event.cancelable && event.preventDefault()), {
    signal,
    passive: false,
  })
  element.addEventListener('contextmenu', event => void (from && event.preventDefault()), {signal})
  return () => {
    stopWaiting()
    abort.abort()
  }
}

const styles = StyleSheet.create({content: {userSelect: 'none'} as ViewStyle})

export type * from './types'
