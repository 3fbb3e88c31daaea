/** Merges the pages of a list without duplicates: new items at the top push older ones on to the next page. */
export function pagesBy<Item>(idOf: (item: Item) => unknown) {
  const idsOf = (items: readonly Item[]) => new Set(items.map(idOf))
  return {
    /** Appends the next page. Returns the same array if the page contains nothing new. */
    extend(list: Item[], page: readonly Item[]): Item[] {
      const loadedIds = idsOf(list)
      const newItems = page.filter(item => !loadedIds.has(idOf(item)))
      return newItems.length > 0 ? [...list, ...newItems] : list
    },

    /** Replaces the first page and keeps the items loaded after it, so that the scroll position is not lost. */
    replaceFirst(list: Item[], page: Item[]): Item[] {
      const pageIds = idsOf(page)
      const lastReplaced = list.findLastIndex(item => pageIds.has(idOf(item)))
      return lastReplaced < 0 ? page : [...page, ...list.slice(lastReplaced + 1)]
    },
  }
}
