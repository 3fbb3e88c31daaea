import {fakeHttp} from '@/platform/http/fake'
import {storage} from '@/platform/storage'
import {fetchDistrict, updateLocale} from '../actions'
import {areDistrictsCurrent} from '../slice'
import {createTestStore, settle} from '../testStore'
import {fetchSubverticalsVersion} from './actions'
import {subverticals as english} from './data/en'
import {subverticals as hongKong} from './data/zh-hk'
import {subverticals as taiwan} from './data/zh-tw'
import {mapOccupation} from './mapOccupation'
import {areServicesCurrent} from './slice'
import type {Subvertical} from './types'

const listOf = (label: string): Subvertical[] => [
  {subVertical: 'Education', label, occupations: [{occupation: 'O_ACA', label, categories: {LAMA: label}}]},
]

/** Serves a version, and a list whose label contains the requested language. */
const serve = (version: unknown) => {
  fakeHttp.reply = ({url}) => {
    const {pathname, searchParams} = new URL(url, 'http://back.end')
    if (pathname.endsWith('/version')) return {json: {success: true, data: version}}
    return {json: {success: true, data: listOf(`new ${searchParams.get('localeId')}`)}}
  }
}
const downloads = () => fakeHttp.requests.filter(({url}) => url.includes('businessLabel=PPL')).length

beforeEach(async () => {
  await storage.clear()
  fakeHttp.requests.length = 0
})

test.each([
  // The back end's version, the cached version and list; then the label and version shown, and the new cached version.
  ['the built-in one if there is no newer version and none is cached', 0, null, null, '學習進修', 0, null],
  ['the built-in one if the back end names no version', undefined, null, null, '學習進修', 0, null],
  ['downloaded if there is a newer version and none is cached', 5, null, null, 'new zh-hk', 5, '5'],
  ['the cached one if that is current', 5, '5', 'cached', 'cached', 5, '5'],
  ['the cached one if that is newer', 5, '7', 'cached', 'cached', 7, '7'],
  ['downloaded if the cached one is older', 5, '4', 'cached', 'new zh-hk', 5, '5'],
  ['the built-in one until the next check if the cached list is missing', 5, '5', null, '學習進修', 0, null],
  ['the built-in one until the next check if the cached list is empty', 5, '5', '', '學習進修', 0, null],
  ['the built-in one until the next check if the cached list is unreadable', 5, '5', '{', '學習進修', 0, null],
] as const)('the service list is %s', async (_, latest, cachedVersion, cached, label, version, versionAfter) => {
  if (cachedVersion) await storage.set('zh-hk.subvertical.version', cachedVersion)
  if (cached !== null)
    await storage.set('zh-hk.subvertical', cached === '{' ? cached : JSON.stringify(cached ? listOf(cached) : []))
  serve(latest)
  const store = createTestStore()
  store.dispatch(fetchSubverticalsVersion())
  await settle()
  const {category} = store.getState()
  expect(category.subverticals[0]?.label).toBe(label)
  expect(category.latestSubverticalsVersion).toBe(version)
  expect(category).toMatchObject({isLoadingSubverticals: false, isFetchingSubverticalsVersion: false})
  expect(await storage.get('zh-hk.subvertical.version')).toBe(versionAfter)
  expect(downloads()).toBe(label.startsWith('new') ? 1 : 0)
})

test('a list that arrives after a change of language is cached, but not shown', async () => {
  const store = createTestStore()
  serve(5)
  const {reply} = fakeHttp
  let answer = () => undefined as void
  fakeHttp.reply = request =>
    request.url.includes('businessLabel')
      ? new Promise(resolve => {
          answer = () => resolve(reply(request))
        })
      : reply(request)
  store.dispatch(fetchSubverticalsVersion())
  await settle()

  fakeHttp.reply = reply
  store.dispatch(updateLocale('en', 'HK'))
  store.dispatch(fetchSubverticalsVersion())
  await settle()
  answer()
  await settle()

  expect(store.getState().category).toMatchObject({subverticals: listOf('new en'), isLoadingSubverticals: false})
  expect(await storage.get('zh-hk.subvertical')).toBe(JSON.stringify(listOf('new zh-hk')))
  expect(await storage.get('en.subvertical')).toBe(JSON.stringify(listOf('new en')))
})

test('branches without content leave the others usable, both downloaded and from the cache', async () => {
  const data = [
    {subVertical: 'Music', label: 'Music'},
    {
      subVertical: 'Education',
      label: 'Education',
      occupations: [{occupation: 'O_OES', label: 'Others', categories: null}],
    },
    ...listOf('Tutoring'),
  ]
  fakeHttp.reply = ({url}) => ({json: {success: true, data: url.includes('/version') ? 5 : data}})
  for (const start of ['downloads the list', 'reads it from the cache']) {
    const store = createTestStore()
    store.dispatch(fetchSubverticalsVersion())
    await settle()
    const {category} = store.getState()
    expect([start, category.subverticals.map(({occupations}) => occupations.length)]).toEqual([start, [0, 1, 1]])
    expect(category.occupations.O_ACA?.categories).toHaveLength(1)
  }
  expect(downloads()).toBe(1)
})

test.each([
  // The cached list; then the label shown until the back end has a list again.
  ['the built-in list', null, '學習進修'],
  ['the cached list', 'cached', 'cached'],
])('after an empty download %s is shown, and the next check downloads again', async (_, cached, label) => {
  if (cached) {
    await storage.set('zh-hk.subvertical.version', '4')
    await storage.set('zh-hk.subvertical', JSON.stringify(listOf(cached)))
  }
  const store = createTestStore()
  const check = async () => {
    store.dispatch(fetchSubverticalsVersion())
    await settle()
    return store.getState().category.subverticals[0]?.label
  }
  fakeHttp.reply = ({url}) => ({json: {success: true, data: url.includes('/version') ? 5 : []}})
  expect(await check()).toBe(label)
  serve(5)
  expect(await check()).toBe('new zh-hk')
})

test('after a change of language, services and districts are outdated until new ones arrive', async () => {
  const store = createTestStore()
  const fetchAll = async () => {
    store.dispatch(fetchSubverticalsVersion())
    store.dispatch(fetchDistrict())
    await settle()
    return [areServicesCurrent(store.getState()), areDistrictsCurrent(store.getState())]
  }
  serve(5)
  expect(await fetchAll()).toEqual([true, true])
  fakeHttp.reply = () => null
  store.dispatch(updateLocale('en', 'HK'))
  expect(await fetchAll()).toEqual([false, false])
  serve(5)
  expect(await fetchAll()).toEqual([true, true])
})

test('the list stays empty after a failed check, and the next check fills it', async () => {
  const store = createTestStore()
  fakeHttp.reply = () => null
  store.dispatch(fetchSubverticalsVersion())
  await settle()
  expect(store.getState().category).toMatchObject({subverticals: [], isFetchingSubverticalsVersion: false})
  serve(1)
  store.dispatch(fetchSubverticalsVersion())
  await settle()
  expect(store.getState().category.subverticals).toHaveLength(1)
})

describe('the built-in lists', () => {
  const shapeOf = (tree: Subvertical[]) =>
    tree.map(({subVertical, occupations}) => [
      subVertical,
      occupations.map(({occupation, categories}) => [occupation, Object.keys(categories)]),
    ])
  const labelsOf = (tree: Subvertical[]) =>
    tree.flatMap(({occupations}) => occupations.flatMap(({categories}) => Object.values(categories)))

  test('Chinese and English name the same services', () => {
    expect(shapeOf(english)).toEqual(shapeOf(hongKong))
    expect([hongKong, english, taiwan].map(tree => labelsOf(tree).length)).toEqual([628, 628, 216])
    expect([hongKong, english, taiwan].flatMap(labelsOf).filter(label => !label.trim())).toEqual([])
  })

  test('an occupation in two sub-verticals is indexed once, with the categories of both', () => {
    const index = mapOccupation(hongKong)
    expect(Object.keys(index)).toHaveLength(89)
    expect(index.O_VER?.subvertical).toBe('Event & Entertainment')
    expect(index.O_VER?.categories.map(({value}) => value).slice(5, 9)).toEqual(['EOPA', 'EVDA', 'BOSE', 'BOCER'])
    expect(mapOccupation(undefined)).toEqual({})
  })
})
