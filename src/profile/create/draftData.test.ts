import {draftDataOf} from './draftData'

const text = JSON.stringify([{type: 'paragraph', content: [{type: 'text', text: '你好'}]}])
const stored = {
  id: 'A',
  website: 'https://a.hk',
  travelTypes: ['TOPROVIDER', 'REMOTE'] as ('TOPROVIDER' | 'REMOTE')[],
  districts: [104],
}
const start = {id: 'A', website: 'https://a.hk', remote: true, districts: {city51: [104]}, serviceDistricts: {}}

test('the first step of a new profile saves only the category', () => {
  expect(draftDataOf('category', {categories: 'LAMA'}, {stored: {}, start: {}})).toEqual({
    status: 'DRAFT',
    categories: ['LAMA'],
    fields: ['categories'],
  })
})

test.each([
  ['one by one', {city51: []}],
  ['all at once', undefined],
])('cleared fields are also cleared on the back end, with districts removed %s', (_, districts) => {
  const values = {...start, website: undefined, remote: false, districts}
  const data = draftDataOf('supplementary-info', values, {stored, start})
  expect(data).toMatchObject({promotionPlan: [], districts: [], travelTypes: []})
  expect(data.website).toBeUndefined()
  expect(data.fields).toEqual(['website', 'promotionPlan', 'districts', 'serviceDistricts', 'remote', 'travelTypes'])
})

test('a step also saves changes from other steps, but not their unchanged fields', () => {
  const plans = [{name: '首堂', detail: '半價', price: '200'}]
  const values = {
    ...start,
    categories: 'LAPH',
    profileName: '樂怡',
    description: text,
    promotionPlanForm: {values: plans},
  }
  const data = draftDataOf('category', values, {stored, start})
  expect(data).toMatchObject({
    profileName: '樂怡',
    promotionPlan: plans,
    description: JSON.stringify([{type: 'paragraph', children: [{text: '你好'}]}]),
  })
  expect(data.fields).toEqual(expect.arrayContaining(['categories', 'profileName', 'description', 'promotionPlan']))
  expect(data.fields).not.toContain('website')
})

test('an unchanged introduction is not saved again', () => {
  const known = {...start, profileName: '樂怡', description: text}
  const {fields} = draftDataOf('basic-info', known, {stored: {...stored, description: '[]'}, start: known})
  expect(fields).toContain('profileName')
  expect(fields).not.toContain('description')
})

test('districts that the form could not load are left as stored', () => {
  const data = draftDataOf('basic-info', {id: 'A', remote: true}, {stored, start: {id: 'A', remote: true}})
  expect(data.fields).toEqual(['remote', 'travelTypes'])
  expect(data.travelTypes).toEqual(['TOPROVIDER', 'REMOTE'])
})

test.each([
  [undefined, '/me.jpg'],
  ['/own.jpg', '/own.jpg'],
])('a missing logo is replaced by the account picture: %s is saved as %s', (logoUrl, shown) => {
  expect(draftDataOf('basic-info', {logoUrl}, {stored: {}, start: {}, userLogo: '/me.jpg'}).logoUrl).toBe(shown)
})
