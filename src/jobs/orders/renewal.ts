import type {DealTransaction} from './requests'

interface OrderPage {
  data?: DealTransaction[] | null
  totalCount?: number
}

/**
 * Replaces loaded pages with re-fetched ones (undefined: not re-fetched). New orders at the top push others off the end
 * of each page. Those are kept unless the next page was re-fetched as well, or they would be missing.
 */
export function mergeRefetchedPages<Page extends OrderPage>(pages: Page[], renewed: (Page | undefined)[]): Page[] {
  const known = new Set(pages.flatMap(({data}) => data ?? []).map(({id}) => id))
  const top = renewed[0]?.data ?? []
  const firstKnown = top.findIndex(({id}) => known.has(id))
  const pushed = firstKnown < 0 ? top.length : firstKnown
  return pages.map((page, at) => {
    const next = renewed[at]
    const totalCount = renewed[0]?.totalCount ?? page.totalCount
    if (!next) return {...page, totalCount}
    const former = page.data ?? []
    const rest = renewed[at + 1] ? [] : former.slice(Math.max(0, former.length - pushed))
    return {...next, totalCount, data: [...(next.data ?? []), ...rest]}
  })
}
