import {renderHook} from '@testing-library/react-native'
import {changedFields, useChanges} from './changes'
import type {ProfileFormValues} from './formValues'

const nodes = (text: string) => JSON.stringify([{type: 'paragraph', content: [{type: 'text', text}]}])
const start: ProfileFormValues = {
  profileName: '樂怡',
  description: nodes('你好'),
  serviceDetail: ['補習'],
  openYear: 2015,
  remote: false,
  districts: {city51: [104], city52: [601]},
}
const fields = ['profileName', 'description', 'serviceDetail', 'openYear', 'remote', 'districts', 'address'] as const
const open = () => renderHook(() => useChanges(fields)).result.current

test.each<[string, ProfileFormValues, object]>([
  [
    'nothing if all values are equivalent',
    {
      description: `${nodes('你好')} `,
      openYear: '2015',
      remote: undefined,
      address: '',
      districts: {city52: [601], city51: [104]},
    },
    {},
  ],
  ['only the changed name', {profileName: '樂怡補習'}, {profileName: '樂怡補習'}],
  [
    'an introduction with its format',
    {description: nodes('早晨')},
    {description: expect.stringContaining('早晨'), descriptionFormat: 'JSON'},
  ],
  ['cleared lists as empty ones', {districts: undefined, serviceDetail: []}, {serviceDetail: [], districts: []}],
])('a save sends %s', (_, typed, saved) => {
  const {fields: changed, ...data} = open()({...start, ...typed}, start)
  expect(data).toEqual(saved)
  expect(changed).toEqual(fields.filter(field => field in saved))
})

test('a retry also sends a field that was changed back, until the profile has been re-fetched', () => {
  const changesOf = open()
  changesOf({...start, profileName: '新'}, start)
  expect(changesOf(start, start)).toEqual({fields: ['profileName'], profileName: '樂怡'})
  // A new start object means that the profile has been re-fetched.
  expect(changesOf(start, {...start})).toEqual({fields: []})
})

const plan = {name: '首堂', detail: '半價', price: '200'}
test.each<[ProfileFormValues, boolean]>([
  [{profileName: '樂怡補習'}, true],
  [{openYear: undefined}, true],
  [{promotionPlanForm: {values: [{...plan, price: '300'}]}}, true],
  [{promotionPlanForm: {values: [{price: 200, detail: '半價', name: '首堂'}]}}, false],
  [{serviceDetail: ['補習', ''], address: ''}, false],
  // Not sorted into regions yet, because the region table had not loaded.
  [{districts: {unsorted: [601, 104]}}, false],
  // A plain text that was opened in the editor but not edited.
  [
    {
      description: JSON.stringify([
        {type: 'paragraph', content: [{type: 'text', text: '你好'}, {type: 'hardBreak'}, {type: 'text', text: '早晨'}]},
      ]),
    },
    false,
  ],
])('entering %j counts as an unsaved change: %s', (typed, isUnsaved) => {
  const before = {...start, description: '你好\n早晨', promotionPlanForm: {values: [plan]}}
  expect(changedFields({...before, ...typed}, before).length > 0).toBe(isUnsaved)
})
