/**
 * A list that is loaded page by page. New items come on top and push known ones on to the next page; none must stand in
 * the list twice.
 */
export function pagesBy<Item>(idOf: (item: Item) => unknown) {
  const idsOf = (items: readonly Item[]) => new Set(items.map(idOf))
  return {
    /** The next page below. A page that brings nothing new leaves the very same list. */
    extend(list: Item[], page: readonly Item[]): Item[] {
      const known = idsOf(list)
      const fresh = page.filter(item => !known.has(idOf(item)))
      return fresh.length > 0 ? [...list, ...fresh] : list
    },

    /** The first page anew. What was loaded below it stays, so that whoever comes back finds the place again. */
    renew(list: Item[], page: Item[]): Item[] {
      const renewed = idsOf(page)
      const last = list.findLastIndex(item => renewed.has(idOf(item)))
      return last < 0 ? page : [...page, ...list.slice(last + 1)]
    },
  }
}
