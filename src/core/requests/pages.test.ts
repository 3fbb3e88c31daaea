import {pagesBy} from './pages'

const {extend, renew} = pagesBy((letter: string) => letter)
const list = (letters: string) => letters.split('')

test.each([
  ['the next page', 'ab', 'cd', 'abcd'],
  ['a page that a new item on top has shifted', 'ab', 'bc', 'abc'],
])('%s goes below', (_what, known, page, all) => {
  expect(extend(list(known), list(page)).join('')).toBe(all)
})

test.each([
  ['nothing new', 'abcdef', 'abc', 'abcdef'],
  ['a new one on top', 'abcdef', 'xab', 'xabcdef'],
  ['one gone', 'abcdef', 'acd', 'acdef'],
  ['all gone', 'abcdef', '', ''],
  ['a page of new ones only', 'abcdef', 'xyz', 'xyz'],
])('the first page anew with %s keeps what follows it', (_what, known, page, all) => {
  expect(renew(list(known), list(page)).join('')).toBe(all)
})
