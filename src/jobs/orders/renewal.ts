import type {DealTransaction} from './requests'

interface OrderPage {
  data?: DealTransaction[] | null
  totalCount?: number
}

/**
 * Lays renewed pages over those that were loaded. New orders on top push as many known ones off the end of each page: these
 * stay where the next page is the former one, or they would be missing.
 */
export function withRenewed<Page extends OrderPage>(pages: Page[], renewed: (Page | undefined)[]): Page[] {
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
