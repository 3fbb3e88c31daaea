import {applyMiddleware, combineReducers, legacy_createStore as createStore} from 'redux'
import createSagaMiddleware from 'redux-saga'
import {
  completeSection,
  createProfile,
  fetchProfileListingCategories,
  fetchRecommendProfile,
  searchCategory,
} from '@/core'
import type {Action} from '@/core'
import {fakeHttp} from '@/platform/http/fake'
import {supplierProfileSaga} from '../saga'
import {supplierProfileReducer} from '../slice'
import {SEARCH_SERVICES, searchReducer} from './search'

function start(replies: Record<string, object>) {
  const saga = createSagaMiddleware()
  const store = createStore(
    combineReducers({
      auth: () => ({user: {nftoken: 'token'}}),
      intl: () => ({locale: 'zh-hk', country: 'HK', regions: {}}),
      supplier: combineReducers({profile: supplierProfileReducer}),
    }),
    applyMiddleware(saga),
  )
  saga.run(supplierProfileSaga)
  fakeHttp.reply = ({method, url}) => ({json: {success: true, ...replies[`${method} ${new URL(url).pathname}`]}})
  return async (action: Action) => {
    store.dispatch(action)
    await new Promise(resolve => setTimeout(resolve, 10))
    return store.getState().supplier.profile
  }
}

test('the categories found by a search are grouped by occupation', async () => {
  const found = (categoryId: string, occupationId: string) => ({
    subCategoryId: 'Education',
    occupationId,
    categoryId,
    label: categoryId,
    tag: 'tag',
  })
  const send = start({
    'GET /api/searchcategory': {data: [found('LAMA', 'O_ACA'), found('LLJA', 'O_LAN'), found('LAPH', 'O_ACA')]},
  })
  const item = (value: string) => ({value, label: value, description: 'tag', disabled: false})
  expect((await send(searchCategory('補習'))).searchCategoryResult).toEqual([
    {
      subVerticalId: 'Education',
      occupation: [
        {occupationId: 'O_ACA', items: [item('LAMA'), item('LAPH')]},
        {occupationId: 'O_LAN', items: [item('LLJA')]},
      ],
    },
  ])
  expect((await send(searchCategory(''))).searchCategoryResult).toEqual([])
})

test('each legacy action stores its result', async () => {
  const occupations = [{occupation: 'O_ACA', label: '', categories: {LAMA: '', LAPH: ''}}]
  const send = start({
    'GET /api/category/subverticals': {
      data: [
        {subVertical: 'A', occupations},
        {subVertical: 'B', occupations},
      ],
    },
    'GET /prismic/dashboard/proProfile-edit-content': {data: {recommend_pro: '7'}},
    'GET /api/tutor/7': {data: {id: '7'}},
    'POST /api/profile': {data: {id: '8'}},
  })
  expect((await send(fetchProfileListingCategories())).profileListingCategories).toEqual([
    'A',
    'O_ACA',
    'LAMA',
    'LAPH',
    'B',
  ])
  expect((await send(fetchRecommendProfile('lesson'))).recommandProfile).toEqual({id: '7'})
  expect(await send(createProfile({}, 'initialRegister'))).toMatchObject({
    isProfileCreated: true,
    isSubmittingCreateProfile: false,
  })
  expect((await send(completeSection('intro'))).completed).toMatchObject({intro: true, photo: false})
})

test('the next page of found services replaces the "more" entry at the end', () => {
  const page = (...data: string[]) => ({type: SEARCH_SERVICES.SUCCESS, result: {data}})
  expect([page('a', 'more'), page('b', 'more')].reduce(searchReducer, undefined)?.searchResults).toEqual([
    'a',
    'b',
    'more',
  ])
})
