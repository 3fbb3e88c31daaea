import type {DealTransaction} from './requests'

interface OrderPage {
  data?: DealTransaction[] | null
  totalCount?: number
}

/**
 * Replaces loaded pages with re-fetched ones (undefined: not re-fetched). New orders at the top push others off the end
 * of each page, on to the next one. If that was not re-fetched, they stay on their page, or they would be missing.
 */
export function mergeRefetchedPages<Page extends OrderPage>(pages: Page[], refetched: (Page | undefined)[]): Page[] {
  const loadedIds = new Set(pages.flatMap(({data}) => data ?? []).map(({id}) => id))
  const firstPage = refetched[0]?.data ?? []
  const firstLoadedIndex = firstPage.findIndex(({id}) => loadedIds.has(id))
  const newOrderCount = firstLoadedIndex < 0 ? firstPage.length : firstLoadedIndex
  return pages.map((page, index) => {
    const newPage = refetched[index]
    const totalCount = refetched[0]?.totalCount ?? page.totalCount
    if (!newPage) return {...page, totalCount}
    const oldOrders = page.data ?? []
    const pushedOff = refetched[index + 1] ? [] : oldOrders.slice(Math.max(0, oldOrders.length - newOrderCount))
    return {...newPage, totalCount, data: [...(newPage.data ?? []), ...pushedOff]}
  })
}
