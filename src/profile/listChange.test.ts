import {withMediaChange, withPlanChange} from './listChange'
import type {ProMedia} from './requests'

const list = (ids: string): ProMedia[] =>
  ids
    .split(' ')
    .filter(Boolean)
    .map(id => ({id, mediaType: 'IMAGE', mediaUrl: `/${id.toLowerCase()}.jpg`, subject: ''}))
const idsOf = (medias: ProMedia[]) => medias.map(({id}) => id).join(' ')

test.each([
  ['added', 'a b', 'a b c', 'a x b', 'a x b c'],
  ['taken out', 'a b', 'b', 'a b x', 'b x'],
  ['sorted', 'a b c', 'c a b', 'a b c x', 'c a b x'],
  ['added as the cover', 'a b', 'c a b', 'a b x', 'c a b x'],
  ['added, and arrived without an answer', 'a', 'a b', 'a b', 'a b'],
  ['added, and known by another id', 'a', 'a b', 'a B', 'a B'],
  ['left as it is, where it went elsewhere', 'a b', 'a b c', 'b', 'b c'],
])('what was %s is laid over the list as it is by now', (_, former, next, now, result) => {
  expect(idsOf(withMediaChange(list(now), {former: list(former), next: list(next)}))).toBe(result)
})

test('what arrived without an answer and was given up goes', () => {
  expect(idsOf(withMediaChange(list('a b x'), {former: list('a'), next: list('a c'), tried: list('a b')}))).toBe(
    'a x c',
  )
})

test('a caption changes only where it was typed', () => {
  const [a, b] = list('a b') as [ProMedia, ProMedia]
  const now = [{...a, subject: 'elsewhere'}, b]
  expect(
    withMediaChange(now, {former: [a, b], next: [a, {...b, subject: 'here'}]}).map(({subject}) => subject),
  ).toEqual(['elsewhere', 'here'])
})

test.each([
  ['taken out', 'a', 'a x'],
  ['written anew', 'b a', 'b a x'],
  ['added once more', 'a a a', 'a a x a'],
])('of two plans that say the same, one is %s', (_, next, result) => {
  const plans = (names: string) => names.split(' ').map(name => ({name, detail: '', price: ''}))
  expect(
    withPlanChange(plans('a a x'), {former: plans('a a'), next: plans(next)})
      .map(({name}) => name)
      .join(' '),
  ).toBe(result)
})
