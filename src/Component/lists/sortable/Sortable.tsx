import {useLayoutEffect, useRef, useState} from 'react'
import type {ReactNode} from 'react'
import {Animated, ScrollView, View} from 'react-native'
import type {StyleProp, ViewStyle} from 'react-native'
import {inOrder, moved, scrollSpeed, slotAt, slotUnder} from './slots'
import type {Point} from './slots'
import {Tile} from './Tile'

interface SortableProps<Item extends {id: string | number}> {
  items: readonly Item[]
  /** Tiles per row. Without it there is a single row, which scrolls sideways. */
  columns?: number
  tileSize: {width: number; height: number}
  gap: number
  /** How long a finger has to rest on a tile before it can drag it, in ms. */
  holdDelay: number
  /** Scale of a tile that has been dragged for a moment. */
  draggedScale: number
  /** `index` is the current position, which also changes while another tile is dragged past. */
  renderItem: (item: Item, index: number) => ReactNode
  /** Called after a drag that changed the order. `inOrder` sorts the items by these ids. */
  onOrderChange: (ids: Item['id'][]) => void
  /** Above the tiles; scrolls with them. */
  header?: ReactNode
  style?: StyleProp<ViewStyle>
  contentContainerStyle?: StyleProp<ViewStyle>
}

interface Drag<Id> {
  id: Id
  /** The ids of all tiles in their current order. */
  order: Id[]
}

/** Tiles in a scroll view, sorted by dragging. A shorter touch scrolls or presses what is on a tile. */
export function Sortable<Item extends {id: string | number}>(props: SortableProps<Item>) {
  type Id = Item['id']
  const {items, columns, tileSize, gap, holdDelay, draggedScale, renderItem, onOrderChange, header} = props
  const isRow = columns === undefined
  const grid = {columns: columns ?? Math.max(1, items.length), gap, ...tileSize}
  const [drag, setDrag] = useState<Drag<Id> | null>(null)
  /** The last dragged tile, which stays above the others while it glides to its slot. */
  const [topId, setTopId] = useState<Id>()
  const currentItems = drag ? inOrder(items, drag.order) : items

  const scrollView = useRef<ScrollView>(null)
  /** In the direction of scrolling: the scroll position, the visible length, and where the tiles begin. */
  const viewport = useRef({offset: 0, length: 0, tilesStart: 0})
  const [positions] = useState(() => new Map<Id, Animated.ValueXY>())
  const positionOf = (id: Id, slot: Point) => {
    const position = positions.get(id) ?? new Animated.ValueXY(slot)
    positions.set(id, position)
    return position
  }

  /** The current drag: its start, how far the finger has moved, and the next frame of the automatic scrolling. */
  const gesture = useRef({start: {x: 0, y: 0}, startOffset: 0, delta: {x: 0, y: 0}, frame: 0})
  const latest = useRef({drag, grid})
  useLayoutEffect(() => {
    latest.current = {drag, grid}
  })

  /** Moves the dragged tile to the finger, and the others out of its way. */
  const followFinger = () => {
    const {
      drag: current,
      grid: {width, height},
    } = latest.current
    if (!current) return
    const {start, startOffset, delta} = gesture.current
    const scrolled = viewport.current.offset - startOffset
    const point = isRow
      ? {x: start.x + delta.x + scrolled, y: 0}
      : {x: start.x + delta.x, y: start.y + delta.y + scrolled}
    positions.get(current.id)?.setValue(point)
    const from = current.order.indexOf(current.id)
    const to = slotUnder(latest.current.grid, current.order.length, point)
    if (to !== from) setDrag((latest.current.drag = {...current, order: moved(current.order, from, to)}))

    // The list keeps scrolling while the tile is held near an edge.
    const tileStart = (isRow ? point.x : point.y) + viewport.current.tilesStart - viewport.current.offset
    const speed = scrollSpeed(tileStart, tileStart + (isRow ? width : height), viewport.current.length)
    cancelAnimationFrame(gesture.current.frame)
    if (!speed) return
    gesture.current.frame = requestAnimationFrame(() => {
      const next = viewport.current.offset + speed
      scrollView.current?.scrollTo(isRow ? {x: next, animated: false} : {y: next, animated: false})
    })
  }
  const start = (id: Id, index: number) => {
    gesture.current = {start: slotAt(grid, index), startOffset: viewport.current.offset, delta: {x: 0, y: 0}, frame: 0}
    setDrag((latest.current.drag = {id, order: items.map(item => item.id)}))
    setTopId(id)
  }
  const end = () => {
    cancelAnimationFrame(gesture.current.frame)
    const order = latest.current.drag?.order ?? []
    latest.current.drag = null
    setDrag(null)
    if (order.some((id, index) => id !== items[index]?.id)) onOrderChange(order)
  }

  const last = slotAt(grid, items.length - 1)
  const area = {
    width: isRow ? last.x + grid.width : slotAt(grid, grid.columns - 1).x + grid.width,
    height: items.length > 0 ? last.y + grid.height : 0,
  }
  // Tiles are rendered in the order of `items` even during a drag: a tile that moved in the tree would lose its touch.
  const indexes = new Map(currentItems.map(({id}, index) => [id, index]))
  return (
    <ScrollView
      ref={scrollView}
      horizontal={isRow}
      scrollEnabled={!drag}
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={16}
      style={props.style}
      contentContainerStyle={props.contentContainerStyle}
      onLayout={({nativeEvent: {layout}}) => {
        viewport.current.length = isRow ? layout.width : layout.height
      }}
      onScroll={({nativeEvent: {contentOffset}}) => {
        viewport.current.offset = isRow ? contentOffset.x : contentOffset.y
        followFinger()
      }}
    >
      {header}
      <View
        style={area}
        onLayout={({nativeEvent: {layout}}) => {
          viewport.current.tilesStart = isRow ? layout.x : layout.y
        }}
      >
        {items.map((item, itemIndex) => {
          const index = indexes.get(item.id) ?? itemIndex
          const slot = slotAt(grid, index)
          return (
            <Tile
              key={item.id}
              slot={slot}
              position={positionOf(item.id, slot)}
              size={tileSize}
              isDragged={drag?.id === item.id}
              isOnTop={topId === item.id}
              draggedScale={draggedScale}
              holdDelay={holdDelay}
              onStart={() => start(item.id, itemIndex)}
              onMove={(x, y) => {
                gesture.current.delta = {x, y}
                followFinger()
              }}
              onEnd={end}
            >
              {renderItem(item, index)}
            </Tile>
          )
        })}
      </View>
    </ScrollView>
  )
}
