import type {SupplierProfile} from '../requests'
import {isPublishable, validFieldsOf} from './completeness'

const medias = Array.from({length: 5}, (_, index) => ({
  id: String(index),
  mediaType: 'IMAGE' as const,
  mediaUrl: '/one.jpg',
}))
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
  ['all required parts can be published', {}, true, 7],
  ['an additional optional part can be published', {website: 'https://example.org'}, true, 8],
  ['one photo too few cannot be published', {medias: medias.slice(1)}, false, 6],
  ['less than a year of experience cannot be published', {businessYears: 0}, false, 6],
  [
    'empty lists cannot be published',
    {serviceDetail: [], districts: null as never, medias: undefined, existingLangs: ['en']},
    false,
    5,
  ],
])('a profile with %s', (_, changes, canPublish, count) => {
  const valid = validFieldsOf({...required, ...changes})
  expect(valid).toHaveLength(count)
  expect(isPublishable(valid)).toBe(canPublish)
})
