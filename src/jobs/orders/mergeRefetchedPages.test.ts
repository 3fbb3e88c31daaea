import {mergeRefetchedPages} from './mergeRefetchedPages'

const page = (ids: string) => ({data: ids.split('').map(id => ({id})), totalCount: 9})
const idsOf = (pages: {data: {id: string | number}[]}[]) =>
  pages.map(({data}) => data.map(({id}) => id).join('')).join(' ')

test.each([
  ['nothing new', 'abc def ghi', ['abc'], 'abc def ghi'],
  ['one new order', 'abc def ghi', ['xab'], 'xabc def ghi'],
  ['one new order, with the second page re-fetched as well', 'abc def ghi', ['xab', 'cde'], 'xab cdef ghi'],
  ['one new order, with the third page re-fetched as well', 'abc def ghi', ['xab', undefined, 'fgh'], 'xabc def fghi'],
  ['one order gone', 'abc def ghi', ['acd'], 'acd def ghi'],
  ['only new orders on the first page', 'abc def', ['xyz'], 'xyzabc def'],
])('replacing the re-fetched pages loses no order: %s', (_what, loaded, refetched, all) => {
  const pages = loaded.split(' ').map(page)
  expect(
    idsOf(
      mergeRefetchedPages(
        pages,
        refetched.map(ids => (ids && page(ids)) || undefined),
      ),
    ),
  ).toBe(all)
})
