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
  ['home care', {subType: 'HOME_CARE', ...lists}, ['schedules', 'supplierItems', 'travelTypes']],
  ['home care in small letters', {subType: 'home'}, []],
  ['only online', {travelTypes: ['REMOTE']}, ['travelTypes']],
  ['on the road without districts', {travelTypes: ['TOCUSTOMER']}, []],
  ['empty lists', {description: '', serviceDetail: [], travelTypes: []}, []],
  ['sections without tabs', {openTimes: [], qas: [{q: '?', a: '!'}], workExperiences: ['教師']}, []],
])('%s has the tabs of its sections', (_name, profile, keys) => {
  expect(renderStickyContent({id: 1, ...profile}).map(({key}) => key)).toEqual(keys)
})
