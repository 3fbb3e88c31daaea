import {render} from '@testing-library/react-native'
import type {ComponentProps} from 'react'
import {Provider} from 'react-redux'
import {updateLocale} from '../actions'
import {createTestStore} from '../testStore'
import {DistrictName} from './DistrictName'
import {getDistrictById} from './getDistrictById'

test.each([
  ['zh-hk', 4, '灣仔區'],
  ['en', 4, 'Wan Chai'],
  ['en-sg', 4, 'Wan Chai'],
  ['zh-tw', 20101, '中正區'],
  ['zh-tw', 22404, '東引鄉'],
  ['en', 20101, ''],
  ['en', [1, 9999, 104], 'Central and Western, Central'],
  ['zh-hk', 0, ''],
  ['zh-hk', [], ''],
  ['en', 100000, 'All Taiwan'],
] as const)('in the language %s, district %j is called %j', (locale, ids, name) => {
  expect(getDistrictById(locale, ids)).toBe(name)
})

test.each([
  [['沙田', '大圍'], '沙田 / 大圍'],
  [[1401, 1403], 'Sha Tin, Tai Wai'],
  ['旺角', '旺角'],
  [904, 'Mong Kok'],
  [[], ''],
  [null, ''],
] as Array<[ComponentProps<typeof DistrictName>['districtValue'], string]>)(
  'the district value %j is displayed as %j',
  (value, text) => {
    const store = createTestStore()
    store.dispatch(updateLocale('en', 'HK'))
    const {toJSON} = render(
      <Provider store={store}>
        <DistrictName districtValue={value} />
      </Provider>,
    )
    const rendered = toJSON()
    expect(Array.isArray(rendered) ? undefined : (rendered?.children?.join('') ?? '')).toBe(text)
  },
)
