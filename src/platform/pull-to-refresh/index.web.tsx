import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {ActivityIndicator, StyleSheet, View} from 'react-native'
import {appLanguage} from '../app-language'
import type {PullToRefreshProps} from './types'

/** How far to pull before a release refreshes. */
const REFRESH_DISTANCE = 72
const MAX_DISTANCE = 120
/** A press may move this far without counting as a pull. */
const SLACK = 10
/** The spinner moves at half the finger's speed, as on a phone. */
const RESISTANCE = 2

/** In a browser React Native's own control ignores pulling; this one handles it. */
export function PullToRefresh({refreshing, onRefresh, color, style, children}: PullToRefreshProps) {
  const frame = useRef<View>(null)
  const [pulled, setPulled] = useState(0)
  const refresh = useEffectEvent(onRefresh)
  // On the web the ref of a view is its DOM element.
  useEffect(() => followPull(frame.current as unknown as HTMLElement, setPulled, () => refresh()), [])

  const top = refreshing ? REFRESH_DISTANCE / RESISTANCE : pulled / RESISTANCE
  return (
    <View ref={frame} style={[styles.frame, style]}>
      {children}
      {top > 0 && (
        <View
          style={[
            styles.spinner,
            {transform: [{translateY: top}], opacity: refreshing ? 1 : pulled / REFRESH_DISTANCE},
          ]}
        >
          <ActivityIndicator
            accessibilityLabel={appLanguage.tag.startsWith('zh') ? '載入中' : 'Loading'}
            animating={refreshing || pulled >= REFRESH_DISTANCE}
            color={color}
            hidesWhenStopped={false}
            size="small"
          />
        </View>
      )}
    </View>
  )
}

/** Handles pulls by touch and by mouse. They count only if the list is scrolled to its top. */
function followPull(frame: HTMLElement, onPull: (distance: number) => void, onRefresh: () => void): () => void {
  let start: number | undefined
  let distance = 0
  let hasPulled = false

  const begin = (y: number) => {
    hasPulled = false
    start = (frame.firstElementChild?.scrollTop ?? 0) <= 0 ? y : undefined
  }
  const move = (y: number): boolean => {
    if (start === undefined) return false
    distance = Math.min(Math.max(y - start, 0), MAX_DISTANCE)
    onPull(distance)
    if (distance > SLACK) hasPulled = true
    return distance > 0
  }
  const end = () => {
    if (distance >= REFRESH_DISTANCE) onRefresh()
    start = undefined
    distance = 0
    onPull(0)
  }
  const cancel = () => {
    distance = 0
    end()
  }

  // A pull that began on a row must not press it.
  const swallowPress = (event: MouseEvent) => {
    if (hasPulled) event.stopPropagation()
    hasPulled = false
  }

  const abort = new AbortController()
  const {signal} = abort
  frame.addEventListener('touchstart', event => begin(event.touches[0]?.clientY ?? 0), {signal, passive: true})
  frame.addEventListener(
    'touchmove',
    event => {
      // The page must not scroll along.
      if (move(event.touches[0]?.clientY ?? 0) && event.cancelable) event.preventDefault()
    },
    {signal, passive: false},
  )
  frame.addEventListener('touchend', end, {signal})
  frame.addEventListener('touchcancel', cancel, {signal})
  frame.addEventListener('click', swallowPress, {signal, capture: true})
  frame.addEventListener('mousedown', event => begin(event.clientY), {signal})
  // A pull by mouse also selects text, and the next one would drag that text away.
  frame.addEventListener('dragstart', event => event.preventDefault(), {signal})
  // The mouse may be released anywhere on the page.
  window.addEventListener('mousemove', event => void (event.buttons === 1 && move(event.clientY)), {signal})
  window.addEventListener('mouseup', () => void (start !== undefined && end()), {signal})
  return () => abort.abort()
}

const SPINNER_SIZE = 40
const styles = StyleSheet.create({
  frame: {flex: 1, overflow: 'hidden'},
  spinner: {
    position: 'absolute',
    top: -SPINNER_SIZE / 2,
    alignSelf: 'center',
    width: SPINNER_SIZE,
    height: SPINNER_SIZE,
    borderRadius: SPINNER_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFF',
    boxShadow: '0 1px 6px rgba(0, 0, 0, 0.25)',
    pointerEvents: 'none',
  },
})

export type * from './types'
