/** The arrangement of the tiles. A single row has as many columns as there are tiles. */
interface TileGrid {
  columns: number
  width: number
  height: number
  gap: number
}
export interface Point {
  x: number
  y: number
}

export const slotAt = ({columns, width, height, gap}: TileGrid, index: number): Point => ({
  x: (index % columns) * (width + gap),
  y: Math.floor(index / columns) * (height + gap),
})

/** The slot that a tile at this point covers the most. */
export function slotUnder({columns, width, height, gap}: TileGrid, count: number, {x, y}: Point): number {
  const within = (value: number, last: number) => Math.max(0, Math.min(last, Math.round(value)))
  const column = within(x / (width + gap), columns - 1)
  const row = within(y / (height + gap), Math.floor((count - 1) / columns))
  return Math.min(count - 1, row * columns + column)
}

export function moved<Item>(items: readonly Item[], from: number, to: number): Item[] {
  const rest = items.filter((_, index) => index !== from)
  return [...rest.slice(0, to), items[from] as Item, ...rest.slice(to)]
}

/** Within this distance of an edge, a dragged tile makes the list scroll. */
const EDGE = 48
const MAX_SPEED = 12

/**
 * How fast a list scrolls under a tile that is held near its edge: in points per frame, negative towards the beginning.
 * `start` and `end` are the tile's position in the visible part of the list.
 */
export function scrollSpeed(start: number, end: number, viewport: number): number {
  const beforeStart = EDGE - start
  const beyondEnd = end - (viewport - EDGE)
  if (beforeStart <= 0 && beyondEnd <= 0) return 0
  return beforeStart >= beyondEnd ? -Math.min(MAX_SPEED, beforeStart / 4) : Math.min(MAX_SPEED, beyondEnd / 4)
}

/** The items in the order of the ids. Items and ids without a counterpart are left out. */
export function inOrder<Item extends {id: string | number}>(
  items: readonly Item[],
  ids: readonly Item['id'][],
): Item[] {
  const byId = new Map(items.map(item => [item.id, item]))
  return ids.flatMap(id => byId.get(id) ?? [])
}
