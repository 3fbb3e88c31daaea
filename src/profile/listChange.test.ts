import {withMediaChange, withPlanChange} from './listChange'
import type {ProMedia} from './requests'

const list = (ids: string): ProMedia[] =>
  ids
    .split(' ')
    .filter(Boolean)
    .map(id => ({id, mediaType: 'IMAGE', mediaUrl: `/${id.toLowerCase()}.jpg`, subject: ''}))
const idsOf = (medias: ProMedia[]) => medias.map(({id}) => id).join(' ')

test.each([
  ['one added', 'a b', 'a b c', 'a x b', 'a x b c'],
  ['one removed', 'a b', 'b', 'a b x', 'b x'],
  ['reordered', 'a b c', 'c a b', 'a b c x', 'c a b x'],
  ['one added as the cover', 'a b', 'c a b', 'a b x', 'c a b x'],
  ['one added that an earlier attempt has already stored', 'a', 'a b', 'a b', 'a b'],
  ['one added that was stored under another id', 'a', 'a b', 'a B', 'a B'],
  ['one added, while another was deleted elsewhere', 'a b', 'a b c', 'b', 'b c'],
])('a change is applied to the current photos: %s', (_, former, next, current, result) => {
  expect(idsOf(withMediaChange(list(current), {former: list(former), next: list(next)}))).toBe(result)
})

test('a photo that was stored without a reply and then discarded is removed', () => {
  expect(idsOf(withMediaChange(list('a b x'), {former: list('a'), next: list('a c'), tried: list('a b')}))).toBe(
    'a x c',
  )
})

test('editing one caption keeps another that was changed elsewhere', () => {
  const [a, b] = list('a b') as [ProMedia, ProMedia]
  const current = [{...a, subject: 'elsewhere'}, b]
  expect(
    withMediaChange(current, {former: [a, b], next: [a, {...b, subject: 'here'}]}).map(({subject}) => subject),
  ).toEqual(['elsewhere', 'here'])
})

test.each([
  ['one removed', 'a', 'a x'],
  ['one rewritten', 'b a', 'b a x'],
  ['a third one added', 'a a a', 'a a x a'],
])('promotion plans with the same text are told apart: %s', (_, next, result) => {
  const plans = (names: string) => names.split(' ').map(name => ({name, detail: '', price: ''}))
  expect(
    withPlanChange(plans('a a x'), {former: plans('a a'), next: plans(next)})
      .map(({name}) => name)
      .join(' '),
  ).toBe(result)
})
