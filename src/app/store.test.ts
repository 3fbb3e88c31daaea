import {fakeCrash} from '@/platform/crash/fake'
import {fakeHttp} from '@/platform/http/fake'
import {FETCH_JOB_LIST, fetchSupplierJobList} from '../core/actions/job'
import {requestAppEvent} from '../core/actions/appEvent'
import {ACCEPT_PENDING_ACTION, acceptPendingActions} from '../core/actions/userAction'
import {queryClient} from '../core/requests/queryClient'
import {SIGNIN, SIGNOUT} from '../core/session/actions'
import {store} from './store'
import {settle} from '../core/testStore'

jest.mock('@/buildSettings', () => ({...jest.requireActual('@/buildSettings'), CURRENT_ENV: 'staging'}))

const signIn = (userId: string) =>
  store.dispatch({type: SIGNIN.SUCCESS, result: {success: true, data: {userId, nftoken: `T-${userId}`}}})

test('another user starts with an empty store, and a stale reply for the previous user is ignored', async () => {
  signIn('A')
  store.dispatch({type: FETCH_JOB_LIST.SUCCESS, result: {offset: 0, totalCount: 1, data: [{quoteId: 1}]}})
  store.dispatch({type: 'FETCH_DEAL_TRANSACTION_DETAIL_SUCCESS', result: {data: {id: 1}}})
  queryClient.setQueryData(['order-list'], {pages: [{data: [{id: 1}]}]})
  store.dispatch({type: 'SETUP_INITIAL_LOCALE', payload: {locale: 'en', country: 'HK'}})
  let answer = () => {}
  fakeHttp.reply = () =>
    new Promise(resolve => {
      answer = () => resolve({json: {success: true, offset: 0, data: [{quoteId: 2}]}})
    })
  store.dispatch(fetchSupplierJobList())
  await settle()
  expect(store.getState().supplier.job.jobList).toHaveLength(1)

  signIn('B')
  const {job} = store.getState().supplier
  expect(job).toMatchObject({jobList: [], fetchingJobList: false})
  expect(store.getState().deal.dealTransDetail).toEqual({})
  expect(queryClient.getQueryData(['order-list'])).toBeUndefined()
  expect(store.getState().intl.locale).toBe('en')
  answer()
  await settle()
  expect(store.getState().supplier.job.jobList).toEqual([])
  store.dispatch({type: SIGNOUT.REQUEST})
})

test('a crashed saga is reported, and still handles its next action', async () => {
  fakeCrash.calls = []
  fakeHttp.requests = []
  fakeHttp.reply = () => ({json: {success: true}})
  store.dispatch({type: ACCEPT_PENDING_ACTION.REQUEST, payload: undefined})
  await settle()
  expect(fakeCrash.calls).toContainEqual(['exception', expect.any(TypeError)])
  store.dispatch(acceptPendingActions('M1'))
  await settle()
  expect(fakeHttp.requests).toMatchObject([{url: expect.stringContaining('/M1/accept')}])
})

test.each([
  [requestAppEvent('AR', {}, true), ['APP_EVENT_REQUEST']],
  [{type: 'LOGIN_REGISTER_FIELD', value: 'typed'}, []],
  [{type: 'Navigation/RESET'}, []],
  [
    {type: 'Navigation/RESET', actions: [{routeName: 'CreatePassword', params: {vcode: '1234'}}]},
    ['Navigation/RESET : [{"routeName":"CreatePassword"}]'],
  ],
])('%j leaves the breadcrumbs %j for a crash report', (action, trail) => {
  fakeCrash.calls = []
  store.dispatch(action)
  const crumbs = fakeCrash.calls.filter(([name]) => name === 'breadcrumb').map(([, message]) => message)
  expect(crumbs).toEqual(trail)
})
