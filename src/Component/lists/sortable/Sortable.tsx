import {useLayoutEffect, useRef, useState} from 'react'
import type {ReactNode} from 'react'
import {Animated, ScrollView, View} from 'react-native'
import type {StyleProp, ViewStyle} from 'react-native'
import {inOrder, moved, scrollSpeed, slotAt, slotUnder} from './slots'
import type {Point} from './slots'
import {Tile} from './Tile'

interface SortableProps<Item extends {id: string | number}> {
  items: readonly Item[]
  /** Tiles beside each other; without it there is one row, which scrolls sideways. */
  columns?: number
  tileSize: {width: number; height: number}
  gap: number
  /** How long a finger rests on a tile before it drags it, in ms. */
  holdDelay: number
  /** The size of a tile that is held for longer. */
  heldScale: number
  /** `index` is the place at the moment, also while another tile is dragged by. */
  renderItem: (item: Item, index: number) => ReactNode
  /** After a drag that changed the order. `inOrder` sorts the items by it. */
  onOrderChange: (ids: Item['id'][]) => void
  /** Above the tiles; scrolls with them. */
  header?: ReactNode
  style?: StyleProp<ViewStyle>
  contentContainerStyle?: StyleProp<ViewStyle>
}

interface Drag<Id> {
  id: Id
  /** Of all tiles, as they lie at the moment. */
  order: Id[]
}

/** Tiles in a scroll view, sorted by dragging. A shorter touch scrolls or presses what is on a tile. */
export function Sortable<Item extends {id: string | number}>(props: SortableProps<Item>) {
  type Id = Item['id']
  const {items, columns, tileSize, gap, holdDelay, heldScale, renderItem, onOrderChange, header} = props
  const isRow = columns === undefined
  const plan = {columns: columns ?? Math.max(1, items.length), gap, ...tileSize}
  const [drag, setDrag] = useState<Drag<Id> | null>(null)
  const [topId, setTopId] = useState<Id>()
  const shown = drag ? inOrder(items, drag.order) : items

  const scrollView = useRef<ScrollView>(null)
  const view = useRef({offset: 0, length: 0, contentStart: 0})
  const [places] = useState(() => new Map<Id, Animated.ValueXY>())
  const placeOf = (id: Id, slot: Point) => {
    const place = places.get(id) ?? new Animated.ValueXY(slot)
    places.set(id, place)
    return place
  }

  /** The drag under way: where it began, where the finger is, and the next step of the list under it. */
  const hold = useRef({start: {x: 0, y: 0}, startOffset: 0, way: {x: 0, y: 0}, frame: 0})
  const latest = useRef({drag, plan})
  useLayoutEffect(() => {
    latest.current = {drag, plan}
  })

  const follow = () => {
    const {
      drag: current,
      plan: {width, height},
    } = latest.current
    if (!current) return
    const {start, startOffset, way} = hold.current
    const scrolled = view.current.offset - startOffset
    const point = isRow ? {x: start.x + way.x + scrolled, y: 0} : {x: start.x + way.x, y: start.y + way.y + scrolled}
    places.get(current.id)?.setValue(point)
    const from = current.order.indexOf(current.id)
    const to = slotUnder(latest.current.plan, current.order.length, point)
    if (to !== from) setDrag((latest.current.drag = {...current, order: moved(current.order, from, to)}))

    // The list goes on while the finger rests near an edge.
    const edge = (isRow ? point.x : point.y) + view.current.contentStart - view.current.offset
    const speed = scrollSpeed(edge, edge + (isRow ? width : height), view.current.length)
    cancelAnimationFrame(hold.current.frame)
    if (!speed) return
    hold.current.frame = requestAnimationFrame(() => {
      const next = view.current.offset + speed
      scrollView.current?.scrollTo(isRow ? {x: next, animated: false} : {y: next, animated: false})
    })
  }
  const start = (id: Id, index: number) => {
    hold.current = {start: slotAt(plan, index), startOffset: view.current.offset, way: {x: 0, y: 0}, frame: 0}
    setDrag((latest.current.drag = {id, order: items.map(item => item.id)}))
    setTopId(id)
  }
  const end = () => {
    cancelAnimationFrame(hold.current.frame)
    const order = latest.current.drag?.order ?? []
    latest.current.drag = null
    setDrag(null)
    if (order.some((id, index) => id !== items[index]?.id)) onOrderChange(order)
  }

  const last = slotAt(plan, items.length - 1)
  const area = {
    width: isRow ? last.x + plan.width : slotAt(plan, plan.columns - 1).x + plan.width,
    height: items.length > 0 ? last.y + plan.height : 0,
  }
  // A tile keeps its place among the elements: one that moved there would lose the finger that holds it.
  const indexes = new Map(shown.map(({id}, index) => [id, index]))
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
        view.current.length = isRow ? layout.width : layout.height
      }}
      onScroll={({nativeEvent: {contentOffset}}) => {
        view.current.offset = isRow ? contentOffset.x : contentOffset.y
        follow()
      }}
    >
      {header}
      <View
        style={area}
        onLayout={({nativeEvent: {layout}}) => {
          view.current.contentStart = isRow ? layout.x : layout.y
        }}
      >
        {items.map((item, itemIndex) => {
          const index = indexes.get(item.id) ?? itemIndex
          const slot = slotAt(plan, index)
          return (
            <Tile
              key={item.id}
              slot={slot}
              place={placeOf(item.id, slot)}
              size={tileSize}
              isHeld={drag?.id === item.id}
              isOnTop={topId === item.id}
              heldScale={heldScale}
              holdDelay={holdDelay}
              onStart={() => start(item.id, itemIndex)}
              onMove={(x, y) => {
                hold.current.way = {x, y}
                follow()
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
