import type {SupplierProfile} from '../requests'
import {isPublishable, validFieldsOf} from './completeness'

const medias = Array.from({length: 5}, (_, at) => ({id: String(at), mediaType: 'IMAGE' as const, mediaUrl: '/one.jpg'}))
const required: SupplierProfile = {
  id: 'P1',
  logoUrl: '/me.jpg',
  profileName: '樂怡',
  description: '[]',
  serviceDetail: ['補習'],
  businessYears: 1,
  districts: [104],
  medias,
}

test.each<[string, Partial<SupplierProfile>, boolean, number]>([
  ['all that is required', {}, true, 7],
  ['an optional part more', {website: 'https://example.org'}, true, 8],
  ['a picture too few', {medias: medias.slice(1)}, false, 6],
  ['its first year', {businessYears: 0}, false, 6],
  [
    'nothing in its lists',
    {serviceDetail: [], districts: null as never, medias: undefined, existingLangs: ['en']},
    false,
    5,
  ],
])('a profile with %s', (_, changes, canPublish, count) => {
  const valid = validFieldsOf({...required, ...changes})
  expect(valid).toHaveLength(count)
  expect(isPublishable(valid)).toBe(canPublish)
})
