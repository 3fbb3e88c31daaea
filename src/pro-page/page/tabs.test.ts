import type {SupplierProfile} from '@/profile'
import {renderStickyContent} from './tabs'

const lists = {
  serviceDetail: ['免費評估'],
  promotionPlan: [{name: '體驗', detail: '', price: '1'}],
  supplierItems: [{id: 1, subject: '補習', priceType: 'NMI'}],
  travelTypes: ['TOCUSTOMER'],
  serviceDistrictNames: ['中環'],
} satisfies Partial<SupplierProfile>

test.each<[string, Partial<SupplierProfile>, string[]]>([
  [
    'a full profile',
    {description: '你好', ...lists},
    ['description', 'serviceDetail', 'promotionPlan', 'supplierItems', 'travelTypes'],
  ],
  ['a home-care profile', {subType: 'HOME_CARE', ...lists}, ['schedules', 'supplierItems', 'travelTypes']],
  ['a profile of the unknown type "home"', {subType: 'home'}, []],
  ['a profile with online service only', {travelTypes: ['REMOTE']}, ['travelTypes']],
  ['a profile that serves customers at home but names no district', {travelTypes: ['TOCUSTOMER']}, []],
  ['a profile with empty lists', {description: '', serviceDetail: [], travelTypes: []}, []],
  ['a profile whose sections have no tabs', {openTimes: [], qas: [{q: '?', a: '!'}], workExperiences: ['教師']}, []],
])('the tabs match the sections of %s', (_name, profile, keys) => {
  expect(renderStickyContent({id: 1, ...profile}).map(({key}) => key)).toEqual(keys)
})
