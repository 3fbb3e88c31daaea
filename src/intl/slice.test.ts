import {getDefaultOptions} from 'date-fns/getDefaultOptions'
import {fakeHttp} from '@/platform/http/fake'
import {storage} from '@/platform/storage'
import {
  fetchCountryList,
  fetchDistrict,
  setupInitialLocale,
  setupLocale,
  setupMessages,
  updateCountry,
  updateLocale,
} from './actions'
import {builtInCountryList, intlReducer} from './slice'
import {createTestStore, settle} from './testStore'

beforeEach(async () => {
  await storage.clear()
  fakeHttp.requests.length = 0
})

const CHINESE = 'zh-HK'
const ENGLISH = 'en-GB'

test.each([
  ['a start without a stored language', setupLocale, [undefined, undefined], 'zh-hk', 'HK', CHINESE],
  ['a start with an unknown stored language', setupLocale, ['klingon', 'HK'], 'zh-hk', 'HK', CHINESE],
  ['English', setupInitialLocale, ['en', 'HK'], 'en', 'HK', ENGLISH],
  ['Taiwan', setupInitialLocale, ['zh-tw', 'TW'], 'zh-tw', 'TW', CHINESE],
  ['Singapore, selected as a region', updateCountry, ['SG'], 'en-sg', 'SG', ENGLISH],
  ['Thailand', updateLocale, ['th-th', 'TH'], 'th-th', 'TH', ENGLISH],
  ['Thailand, selected as a region', updateCountry, ['TH'], 'th-th', 'TH', CHINESE],
] as const)(
  'store, device storage and date format are set together for %s',
  async (_, creator, args, locale, country, dates) => {
    const store = createTestStore()
    store.dispatch((creator as (...params: unknown[]) => {type: string})(...args))
    // A read right after the change must already find it.
    const stored = await storage.getMany(['locale', 'country'])
    expect(store.getState().intl).toMatchObject({locale, localeDisplay: locale, country})
    expect(stored).toEqual({locale, country})
    expect((getDefaultOptions() as {locale: {code: string}}).locale.code).toBe(dates)
  },
)

test('late texts for a language that is no longer selected are ignored', () => {
  const english = {'common.cancel': 'Cancel'}
  const chinese = {'common.cancel': '取消'}
  const withEnglish = [setupLocale('en', 'HK'), setupMessages('en', english)].reduce(intlReducer, undefined)
  expect(intlReducer(withEnglish, setupMessages('zh-hk', chinese)).messages).toBe(english)
  expect(intlReducer(undefined, setupMessages('en', english)).messages).toBe(english)
})

test('an unknown region changes nothing', () => {
  const store = createTestStore()
  store.dispatch(updateLocale('en', 'HK'))
  const before = store.getState().intl
  store.dispatch(updateCountry('MARS'))
  expect(store.getState().intl).toBe(before)
})

describe('countries', () => {
  const fetched = async (json: unknown) => {
    const store = createTestStore()
    fakeHttp.reply = () => ({json})
    store.dispatch(fetchCountryList())
    await settle()
    return store.getState().intl
  }

  test('a reply replaces the built-in list; a reply without a list or a failure does not', async () => {
    const thailand = {...builtInCountryList[0], country: 'TH'}
    expect((await fetched({success: true, data: [thailand]})).countryList).toEqual([thailand])
    expect((await fetched({success: true})).countryList).toBe(builtInCountryList)
    const failed = await fetched({success: false, errorCode: '99999', errorMessage: 'down'})
    expect(failed).toMatchObject({countryList: builtInCountryList, isFetchingCountryList: false})
  })

  test('a second request is not sent while the first is in flight', async () => {
    const store = createTestStore()
    store.dispatch(fetchCountryList())
    store.dispatch(fetchCountryList())
    await settle()
    expect(fakeHttp.requests).toHaveLength(1)
  })
})

describe('districts', () => {
  const reply = {
    九龍: {
      regionCode: 52,
      regionLabel: '全九龍',
      districts: [
        {value: 902, label: '尖沙咀'},
        {value: 904, label: '旺角'},
      ],
    },
    新界: {regionCode: 53, regionLabel: '全新界', districts: [{value: 1401, label: '沙田'}]},
  }
  // The content service writes region codes as text.
  const options = [
    {value: '52', children: [{label: '油尖旺區', labelEN: 'Yau Tsim Mong', children: [{id: 904}, {id: 1}]}]},
  ]

  test('are listed by region, and grouped where the content service defines groups', async () => {
    const store = createTestStore()
    store.dispatch(updateLocale('en', 'HK'))
    fakeHttp.reply = ({url}) => ({json: {success: true, data: url.includes('district-options') ? options : reply}})
    store.dispatch(fetchDistrict())
    await settle()
    const {districts, regions, regionList} = store.getState().intl
    expect(districts).toEqual(reply)
    expect(regionList[1]).toEqual({
      checkAllLabel: '全新界',
      label: '新界',
      value: 53,
      districts: [{value: 1401, label: '沙田', enable: true}],
    })
    expect(regions[52]).toMatchObject({
      cityLabel: '九龍',
      regionLabel: '全九龍',
      districtsWithRegion: [{label: 'Yau Tsim Mong', districts: [{value: 904}]}],
    })
    expect(regions[53]?.districtsWithRegion).toEqual([])
  })

  test('are kept after a failure, and ignore the late reply to an earlier request', async () => {
    const store = createTestStore()
    fakeHttp.reply = () => ({json: {success: true, data: reply}})
    store.dispatch(fetchDistrict())
    await settle()
    const {regions} = store.getState().intl

    let answerOld = (_: {json: unknown}) => undefined as void
    fakeHttp.reply = () =>
      new Promise(resolve => {
        answerOld = resolve
      })
    store.dispatch(fetchDistrict())
    fakeHttp.reply = () => ({json: {success: false, errorCode: '00000'}})
    store.dispatch(fetchDistrict())
    await settle()
    answerOld({json: {success: true, data: {}}})
    await settle()
    expect(store.getState().intl).toMatchObject({regions, isFetchingDistrict: false, error: {errorCode: '00000'}})
  })
})
