import {withRenewed} from './renewal'

const page = (ids: string) => ({data: ids.split('').map(id => ({id})), totalCount: 9})
const idsOf = (pages: {data: {id: string | number}[]}[]) =>
  pages.map(({data}) => data.map(({id}) => id).join('')).join(' ')

test.each([
  ['nothing new', 'abc def ghi', ['abc'], 'abc def ghi'],
  ['a new one, whose page pushes a known one out', 'abc def ghi', ['xab'], 'xabc def ghi'],
  ['a new one, with the second page in sight', 'abc def ghi', ['xab', 'cde'], 'xab cdef ghi'],
  ['a new one, with the third page in sight', 'abc def ghi', ['xab', undefined, 'fgh'], 'xabc def fghi'],
  ['one gone', 'abc def ghi', ['acd'], 'acd def ghi'],
  ['new ones only', 'abc def', ['xyz'], 'xyzabc def'],
])('%s: no order is missing', (_what, known, renewed, all) => {
  const pages = known.split(' ').map(page)
  expect(
    idsOf(
      withRenewed(
        pages,
        renewed.map(ids => (ids && page(ids)) || undefined),
      ),
    ),
  ).toBe(all)
})
