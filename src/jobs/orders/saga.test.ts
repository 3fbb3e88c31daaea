import {applyMiddleware, combineReducers, legacy_createStore as createStore} from 'redux'
import createSagaMiddleware from 'redux-saga'
import {NEW_DEAL_SOLD, TRIGGER_MODAL_ERROR, triggerSnackbar} from '@/core'
import type {Action} from '@/core'
import {fakeHttp} from '@/platform/http/fake'
import type {ScriptedReply} from '@/platform/http/fake'
import {
  addDealSoldListen,
  clearTransactionDetail,
  getRedeemCodeDetail,
  getTransactionDetail,
  redeemCode,
  redeemCodeWithCheck,
} from './actions'
import {dealTransactionManageSaga} from './saga'
import {dealReducer} from './slice'

const settle = () => new Promise(resolve => setTimeout(resolve, 5))

/** The slice and its worker against a back end that answers one request at a time. */
function startDeals() {
  const seen: string[] = []
  const saga = createSagaMiddleware()
  const reducer = combineReducers({
    auth: () => ({user: {nftoken: 'token'}}),
    intl: () => ({locale: 'zh-hk', localeDisplay: 'zh-hk', country: 'HK'}),
    deal: dealReducer,
    seen: (state: null = null, action: Action) => {
      seen.push(action.type)
      return state
    },
  })
  const store = createStore(reducer, applyMiddleware(saga))
  saga.run(dealTransactionManageSaga)
  const waiting: ((reply: ScriptedReply) => void)[] = []
  fakeHttp.requests.length = 0
  fakeHttp.reply = () => new Promise(resolve => void waiting.push(resolve))
  return {
    seen,
    dispatch: store.dispatch,
    deal: () => store.getState().deal,
    sent: () =>
      fakeHttp.requests.map(({method, url}) => `${method} ${new URL(url).pathname.split('/').slice(-2).join('/')}`),
    answer: async (...replies: ScriptedReply[]) => {
      for (const reply of replies) {
        await settle()
        waiting.shift()?.(reply)
      }
      await settle()
    },
  }
}

const says = (data?: object): ScriptedReply => ({json: {success: true, data}})
const refuses: ScriptedReply = {json: {success: false, errorCode: '00092', errorMessage: 'No'}}
const gateway: ScriptedReply = {status: 504, text: '<h1>Gateway Timeout</h1>'}
const fresh = says({id: 7, redeemCodeStatus: 'READY'})
const used = says({id: 7, redeemCodeStatus: 'USED'})

test.each([
  ['used before', used, 'DEAL_USED'],
  ['unknown', refuses, '00092'],
  ['without a record', says(), undefined],
])('a code that is %s opens no order', async (_name, reply, errorCode) => {
  const app = startDeals()
  app.dispatch(getRedeemCodeDetail('../A?'))
  await app.answer(reply)
  expect(app.sent()).toEqual(['GET usage/..%2FA%3F'])
  expect(app.deal()).toMatchObject({fetchingRedeemCodeUsage: false, redeemCodeUsageDetail: {}})
  expect(app.deal().redeemCodeUsageError.errorCode).toBe(errorCode)
})

test.each([
  ['a used one', used, 7, 'DEAL_USED'],
  ['one of another order', fresh, 8, 'DEAL_ID_NOT_MATCH'],
  ['one whose order has its id as a text', fresh, '7', 'DEAL_ID_NOT_MATCH'],
])('a code that must fit an order is not redeemed when it is %s', async (_name, reply, dealTransId, errorCode) => {
  const app = startDeals()
  app.dispatch(redeemCodeWithCheck({code: 'A', profileId: 'P', dealTransId}))
  await app.answer(reply)
  expect(app.sent()).toEqual(['GET usage/A'])
  expect(app.deal().redeemCodeUsageError.errorCode).toBe(errorCode)
})

test.each([
  ['scanned', getRedeemCodeDetail('A')],
  ['typed for an order', redeemCodeWithCheck({code: 'A', profileId: 'P', dealTransId: 7})],
])('that the session has ended is not told as a refusal of the code that was %s', async (_how, action) => {
  const app = startDeals()
  app.dispatch(action)
  await app.answer({json: {success: false, errorCode: '00000', errorMessage: 'Please log in again'}})
  expect(app.seen).toContain(TRIGGER_MODAL_ERROR)
  expect(app.deal().fetchingRedeemCodeUsage).toBe(false)
  expect(app.deal().redeemCodeUsageError).toEqual({})
})

test('a fitting code stays busy until it is redeemed, also when its record cannot be read afterwards', async () => {
  const app = startDeals()
  app.dispatch(redeemCodeWithCheck({code: 'B', profileId: 'P', dealTransId: 7}))
  await app.answer(fresh)
  expect(app.deal()).toMatchObject({fetchingRedeemCodeUsage: true, redeemingCode: true})
  await app.answer(says(), refuses)
  expect(app.deal()).toMatchObject({
    fetchingRedeemCodeUsage: false,
    redeemingCode: false,
    redeemSuccess: true,
    redeemCodeUsageDetail: {},
  })
  expect(app.seen.filter(type => type === TRIGGER_MODAL_ERROR)).toHaveLength(1)
})

test('after a lost answer a code is looked up first, and sent again only if it is still unused', async () => {
  const app = startDeals()
  const redeem = () => app.dispatch(redeemCode({redeemCode: 'C', storeId: 'P'}))
  redeem()
  // Neither the answer nor the look at the code arrives.
  await app.answer(gateway, gateway)
  expect(app.deal()).toMatchObject({redeemingCode: false, redeemSuccess: false})
  redeem()
  await app.answer(gateway)
  expect(app.deal().redeemSuccess).toBe(false)
  redeem()
  await app.answer(fresh, gateway, used)
  expect(app.deal().redeemSuccess).toBe(true)
  expect(app.sent()).toEqual([
    'POST trans/redeem',
    'GET usage/C',
    'GET usage/C',
    'GET usage/C',
    'POST trans/redeem',
    'GET usage/C',
  ])
})

test('what arrives for an order that was closed does not show in the next one', async () => {
  const app = startDeals()
  app.dispatch(getTransactionDetail(7))
  await settle()
  app.dispatch(clearTransactionDetail())
  await app.answer(says({id: 7}))
  expect(app.deal().dealTransDetail).toEqual({})

  app.dispatch(redeemCode({redeemCode: 'D', storeId: 'P'}))
  await settle()
  app.dispatch(clearTransactionDetail())
  await app.answer(says(), used)
  expect(app.deal()).toMatchObject({redeemSuccess: false, dealTransDetail: {}})
  // But the pro learns that it was redeemed.
  expect(app.seen).toContain(triggerSnackbar().type)
})

test('whoever closes an order while its code is looked up learns that nothing was redeemed', async () => {
  const app = startDeals()
  app.dispatch(redeemCodeWithCheck({code: 'G', profileId: 'P', dealTransId: 7}))
  await settle()
  app.dispatch(clearTransactionDetail())
  await app.answer(fresh)
  expect(app.sent()).toEqual(['GET usage/G'])
  expect(app.seen).toContain(TRIGGER_MODAL_ERROR)
})

test('a code that still runs as the next order redeems one is told by itself', async () => {
  const app = startDeals()
  app.dispatch(redeemCode({redeemCode: 'E', storeId: 'P'}))
  await settle()
  app.dispatch(clearTransactionDetail())
  app.dispatch(redeemCode({redeemCode: 'F', storeId: 'P'}))
  await app.answer(says(), refuses, used)
  expect(app.seen.filter(type => type === triggerSnackbar().type)).toHaveLength(1)
  expect(app.deal()).toMatchObject({redeemingCode: false, redeemSuccess: false})
})

test('whoever listens hears of each sold deal, also after an order was looked at', () => {
  const app = startDeals()
  const listener = jest.fn()
  app.dispatch(addDealSoldListen(listener))
  app.dispatch({type: NEW_DEAL_SOLD})
  app.dispatch(clearTransactionDetail())
  app.dispatch({type: NEW_DEAL_SOLD})
  expect(listener).toHaveBeenCalledTimes(2)
})
