/** Merges the pages of a list without duplicates: new items at the top push known ones on to the next page. */
export function pagesBy<Item>(idOf: (item: Item) => unknown) {
  const idsOf = (items: readonly Item[]) => new Set(items.map(idOf))
  return {
    /** Appends the next page. Returns the same array if the page contains nothing new. */
    extend(list: Item[], page: readonly Item[]): Item[] {
      const known = idsOf(list)
      const fresh = page.filter(item => !known.has(idOf(item)))
      return fresh.length > 0 ? [...list, ...fresh] : list
    },

    /** Replaces the first page and keeps the items loaded after it, so that the scroll position is not lost. */
    renew(list: Item[], page: Item[]): Item[] {
      const renewed = idsOf(page)
      const last = list.findLastIndex(item => renewed.has(idOf(item)))
      return last < 0 ? page : [...page, ...list.slice(last + 1)]
    },
  }
}
