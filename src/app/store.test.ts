import {fakeCrash} from '@/platform/crash/fake'
import {fakeHttp} from '@/platform/http/fake'
import {FETCH_JOB_LIST, fetchSupplierJobList} from '../core/actions/job'
import {fetchPaymentSettings} from '../core/actions/payment'
import {requestAppEvent} from '../core/actions/appEvent'
import {BugReporter} from '../core/tracking/BugReporter'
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

test('a saga still handles its next action after an error', async () => {
  const broken = jest.spyOn(BugReporter, 'logError')
  fakeHttp.reply = () => {
    throw new Error('out of order')
  }
  store.dispatch(fetchPaymentSettings())
  await settle()
  fakeHttp.reply = () => ({json: {success: true, data: {buyCreditBefore: true}}})
  store.dispatch(fetchPaymentSettings())
  await settle()
  expect(store.getState().payment.paymentSettings).toEqual({buyCreditBefore: true})
  broken.mockRestore()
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
