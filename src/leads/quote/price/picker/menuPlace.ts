const ITEM_HEIGHT = 40
const LONGEST_LIST = 188
/** The line that a field keeps free below itself for hints and errors. */
const ASSISTIVE_SPACE = 20

export interface MenuPlace {
  top: number
  listHeight: number
}

interface Box {
  top: number
  height: number
}

/** A menu opens below its field, or above it in the lower half of the window. */
export function menuPlaceOf(field: Box, itemCount: number, windowHeight: number, hasAssistiveSpace = true): MenuPlace {
  const listHeight = Math.min(itemCount * ITEM_HEIGHT, LONGEST_LIST)
  const below = field.top + field.height + 8 - (hasAssistiveSpace ? ASSISTIVE_SPACE : 0)
  const above = field.top - listHeight - 24
  return {listHeight, top: field.top >= windowHeight / 2 ? above : below}
}
