import {pagesBy} from './pages'

const {extend, replaceFirst} = pagesBy((letter: string) => letter)
const list = (letters: string) => letters.split('')

test.each([
  ['the next page', 'ab', 'cd', 'abcd'],
  ['a page shifted by a new item at the top', 'ab', 'bc', 'abc'],
])('%s is appended without duplicates', (_what, loaded, page, all) => {
  expect(extend(list(loaded), list(page)).join('')).toBe(all)
})

test.each([
  ['no changes', 'abcdef', 'abc', 'abcdef'],
  ['a new item at the top', 'abcdef', 'xab', 'xabcdef'],
  ['one item removed', 'abcdef', 'acd', 'acdef'],
  ['no items left', 'abcdef', '', ''],
  ['only new items', 'abcdef', 'xyz', 'xyz'],
])('a re-fetched first page with %s replaces the old one', (_what, loaded, page, all) => {
  expect(replaceFirst(list(loaded), list(page)).join('')).toBe(all)
})
