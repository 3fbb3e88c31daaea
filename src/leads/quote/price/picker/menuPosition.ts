const ITEM_HEIGHT = 40
const MAX_LIST_HEIGHT = 188
/** Height of the space for hints and errors at the bottom of a field. */
const ASSISTIVE_SPACE = 20

export interface MenuPosition {
  top: number
  listHeight: number
}

interface Box {
  top: number
  height: number
}

/** A menu opens below its field, or above it in the lower half of the window. */
export function menuPositionOf(
  field: Box,
  itemCount: number,
  windowHeight: number,
  hasAssistiveSpace = true,
): MenuPosition {
  const listHeight = Math.min(itemCount * ITEM_HEIGHT, MAX_LIST_HEIGHT)
  const below = field.top + field.height + 8 - (hasAssistiveSpace ? ASSISTIVE_SPACE : 0)
  const above = field.top - listHeight - 24
  return {listHeight, top: field.top >= windowHeight / 2 ? above : below}
}
