import {useEffect, useState} from 'react'
import type {ReactNode} from 'react'
import {Animated, StyleSheet} from 'react-native'
import {clock} from '@/platform/clock'
import {Draggable} from '@/platform/drag'
import type {DraggableProps} from '@/platform/drag'
import {nativeDriver, shadow} from '../../tokens'
import type {Point} from './slots'

/** How long a tile has to be dragged before it grows, in ms. */
const GROW_DELAY = 300
const GLIDE_MS = 180

interface TileProps extends DraggableProps {
  /** Where the tile is now. Unless the pro drags it, it glides to its slot. */
  position: Animated.ValueXY
  slot: Point
  size: {width: number; height: number}
  isDragged: boolean
  draggedScale: number
  /** Above its neighbours, also while it settles. */
  isOnTop: boolean
  children: ReactNode
}

export function Tile({position, slot: {x, y}, size, isDragged, draggedScale, isOnTop, children, ...drag}: TileProps) {
  useEffect(() => {
    if (isDragged) return
    const glide = Animated.timing(position, {toValue: {x, y}, duration: GLIDE_MS, useNativeDriver: nativeDriver})
    glide.start()
    return () => glide.stop()
  }, [position, x, y, isDragged])

  const [scale] = useState(() => new Animated.Value(1))
  useEffect(() => {
    const spring = (toValue: number) => Animated.spring(scale, {toValue, useNativeDriver: nativeDriver}).start()
    if (isDragged) return clock.after(GROW_DELAY, () => spring(draggedScale))
    spring(1)
  }, [isDragged, draggedScale, scale])

  return (
    <Animated.View
      style={[
        styles.tile,
        size,
        isOnTop && styles.onTop,
        isDragged && shadow.cardShadow,
        {transform: [{translateX: position.x}, {translateY: position.y}, {scale}]},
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
