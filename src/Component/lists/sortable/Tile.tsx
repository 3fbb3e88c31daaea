import {useEffect, useState} from 'react'
import type {ReactNode} from 'react'
import {Animated, StyleSheet} from 'react-native'
import {clock} from '@/platform/clock'
import {Draggable} from '@/platform/drag'
import type {DraggableProps} from '@/platform/drag'
import {nativeDriver, shadow} from '../../tokens'
import type {Point} from './slots'

/** How long a tile has to be held before it grows, in ms. */
const GROW_DELAY = 300
const GLIDE_MS = 180

interface TileProps extends DraggableProps {
  /** The tile's current position: `slot`, unless the pro is dragging it. */
  place: Animated.ValueXY
  slot: Point
  size: {width: number; height: number}
  isHeld: boolean
  heldScale: number
  /** Above its neighbours, also while it settles. */
  isOnTop: boolean
  children: ReactNode
}

export function Tile({place, slot: {x, y}, size, isHeld, heldScale, isOnTop, children, ...drag}: TileProps) {
  useEffect(() => {
    if (isHeld) return
    const glide = Animated.timing(place, {toValue: {x, y}, duration: GLIDE_MS, useNativeDriver: nativeDriver})
    glide.start()
    return () => glide.stop()
  }, [place, x, y, isHeld])

  const [scale] = useState(() => new Animated.Value(1))
  useEffect(() => {
    const spring = (toValue: number) => Animated.spring(scale, {toValue, useNativeDriver: nativeDriver}).start()
    if (isHeld) return clock.after(GROW_DELAY, () => spring(heldScale))
    spring(1)
  }, [isHeld, heldScale, scale])

  return (
    <Animated.View
      style={[
        styles.tile,
        size,
        isOnTop && styles.onTop,
        isHeld && shadow.cardShadow,
        {transform: [{translateX: place.x}, {translateY: place.y}, {scale}]},
      ]}
    >
      <Draggable {...drag} style={size}>
        {children}
      </Draggable>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  tile: {position: 'absolute', top: 0, left: 0},
  onTop: {zIndex: 1},
})
