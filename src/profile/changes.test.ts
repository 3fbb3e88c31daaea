import {renderHook} from '@testing-library/react-native'
import type {ProfileFormValues} from '../formValues'
import {useChanges} from './changes'

const nodes = (text: string) => JSON.stringify([{type: 'paragraph', content: [{type: 'text', text}]}])
const start: ProfileFormValues = {
  profileName: '樂怡', description: nodes('你好'), serviceDetail: ['補習'], openYear: 2015, remote: false, districts: {city51: [104], city52: [601]},
}
const fields = ['profileName', 'description', 'serviceDetail', 'openYear', 'remote', 'districts', 'address'] as const
const open = () => renderHook(() => useChanges(fields)).result.current

test.each<[string, ProfileFormValues, object]>([
  ['nothing', {description: `${nodes('你好')} `, openYear: '2015', remote: undefined, address: '', districts: {city52: [601], city51: [104]}}, {}],
  ['a name alone', {profileName: '樂怡補習'}, {profileName: '樂怡補習'}],
  ['an introduction with its format', {description: nodes('早晨')}, {description: expect.stringContaining('早晨'), descriptionFormat: 'JSON'}],
  ['what was emptied', {districts: undefined, serviceDetail: []}, {serviceDetail: [], districts: []}],
])('a save takes %s', (_, typed, saved) => {
  const {fields: changed, ...data} = open()({...start, ...typed}, start)
  expect(data).toEqual(saved)
  expect(changed).toEqual(fields.filter(field => field in saved))
})

test('what was sent before without an answer goes along, also when it was typed back', () => {
  const changesOf = open()
  changesOf({...start, profileName: '新'}, start)
  expect(changesOf(start, start)).toEqual({fields: ['profileName'], profileName: '樂怡'})
  // The profile has been read again.
  expect(changesOf(start, {...start})).toEqual({fields: []})
})
