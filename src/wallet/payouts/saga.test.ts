import {applyMiddleware, combineReducers, legacy_createStore as createStore} from 'redux'
import createSagaMiddleware from 'redux-saga'
import {fakeHttp} from '@/platform/http/fake'
import {accountOf} from './account/accountOf'
import {FETCH_PAYOUT_CARD, fetchPayoutDashboard, postPayoutCard, UPDATE_PAYOUT_CARD} from './actions'
import {payoutSaga} from './saga'
import {payoutReducer} from './slice'

const history = [{id: 1, startDay: '2026-03-01'}]
const earnings = {payoutAmount: 100, details: []}
const refusal = {success: false, errorMessage: 'No'}

test.each([
  ['shows the earnings since the start of the newest transfer', {data: history}, {data: earnings}, earnings, 2],
  ['ends without earnings if there are no transfers', {data: []}, undefined, {}, 1],
  ['ends without earnings if the newest transfer has no start day', {data: [{id: 1}]}, undefined, {}, 1],
  ['ends without earnings if the transfers fail to load', refusal, undefined, {}, 1],
  ['keeps the transfers if the earnings fail to load', {data: history}, refusal, {history}, 2],
])('loading the payout dashboard %s', async (_case, list, details, content, requests) => {
  const saga = createSagaMiddleware()
  const reducer = combineReducers({
    auth: () => ({user: {nftoken: 'token'}}),
    intl: () => ({locale: 'zh-hk', localeDisplay: 'zh-hk', country: 'HK'}),
    payout: payoutReducer,
  })
  const store = createStore(reducer, applyMiddleware(saga))
  saga.run(payoutSaga)
  fakeHttp.requests.length = 0
  fakeHttp.reply = ({url}) => ({json: {success: true, ...(url.includes('/details') ? details : list)}})

  store.dispatch(fetchPayoutDashboard())
  expect(store.getState().payout.fetchingPayoutDashboard).toBe(true)
  await new Promise(resolve => setTimeout(resolve, 5))
  expect(store.getState().payout).toMatchObject({fetchingPayoutDashboard: false, payoutDashboardContent: content})
  expect(fakeHttp.requests).toHaveLength(requests)
})

test('a newly added bank account is shown even if the stored record has no bank', () => {
  const account = {
    bankCode: '024',
    bankName: 'Hang Seng',
    bankAccountNumber: '123456789',
    holdName: 'CHAN',
    cardType: 'BA',
  } as const
  const read = payoutReducer(undefined, {type: FETCH_PAYOUT_CARD.SUCCESS, result: {data: [{holdName: 'CHAN'}]}})
  const {payoutCardList} = payoutReducer(read, {...postPayoutCard(account), type: UPDATE_PAYOUT_CARD.SUCCESS})
  expect(accountOf(payoutCardList)).toMatchObject(account)
})
