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

/** Runs the reducer and the saga against a back end that answers one request at a time. */
function startDeals() {
  const actionTypes: string[] = []
  const saga = createSagaMiddleware()
  const reducer = combineReducers({
    auth: () => ({user: {nftoken: 'token'}}),
    intl: () => ({locale: 'zh-hk', localeDisplay: 'zh-hk', country: 'HK'}),
    deal: dealReducer,
    actionTypes: (state: null = null, action: Action) => {
      actionTypes.push(action.type)
      return state
    },
  })
  const store = createStore(reducer, applyMiddleware(saga))
  saga.run(dealTransactionManageSaga)
  const waiting: ((reply: ScriptedReply) => void)[] = []
  fakeHttp.requests.length = 0
  fakeHttp.reply = () => new Promise(resolve => void waiting.push(resolve))
  return {
    actionTypes,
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

const replyWith = (data?: object): ScriptedReply => ({json: {success: true, data}})
const refusal: ScriptedReply = {json: {success: false, errorCode: '00092', errorMessage: 'No'}}
const gatewayTimeout: ScriptedReply = {status: 504, text: '<h1>Gateway Timeout</h1>'}
const unused = replyWith({id: 7, redeemCodeStatus: 'READY'})
const used = replyWith({id: 7, redeemCodeStatus: 'USED'})

test.each([
  ['already used', used, 'DEAL_USED'],
  ['unknown', refusal, '00092'],
  ['returned without a record', replyWith(), undefined],
])('looking up a code that is %s opens no order', async (_name, reply, errorCode) => {
  const app = startDeals()
  app.dispatch(getRedeemCodeDetail('../A?'))
  await app.answer(reply)
  expect(app.sent()).toEqual(['GET usage/..%2FA%3F'])
  expect(app.deal()).toMatchObject({fetchingRedeemCodeUsage: false, redeemCodeUsageDetail: {}})
  expect(app.deal().redeemCodeUsageError.errorCode).toBe(errorCode)
})

test.each([
  ['it is already used', used, 7, 'DEAL_USED'],
  ['it belongs to another order', unused, 8, 'DEAL_ID_NOT_MATCH'],
  ['the id of the order is a string instead of a number', unused, '7', 'DEAL_ID_NOT_MATCH'],
])('a code entered for an order is not redeemed if %s', async (_name, reply, dealTransId, errorCode) => {
  const app = startDeals()
  app.dispatch(redeemCodeWithCheck({code: 'A', profileId: 'P', dealTransId}))
  await app.answer(reply)
  expect(app.sent()).toEqual(['GET usage/A'])
  expect(app.deal().redeemCodeUsageError.errorCode).toBe(errorCode)
})

test.each([
  ['scanned', getRedeemCodeDetail('A')],
  ['entered for an order', redeemCodeWithCheck({code: 'A', profileId: 'P', dealTransId: 7})],
])('an ended session is not reported as an error of the code that was %s', async (_how, action) => {
  const app = startDeals()
  app.dispatch(action)
  await app.answer({json: {success: false, errorCode: '00000', errorMessage: 'Please log in again'}})
  expect(app.actionTypes).toContain(TRIGGER_MODAL_ERROR)
  expect(app.deal().fetchingRedeemCodeUsage).toBe(false)
  expect(app.deal().redeemCodeUsageError).toEqual({})
})

test('a redemption is busy until it is done, and succeeds even if the lookup after it fails', async () => {
  const app = startDeals()
  app.dispatch(redeemCodeWithCheck({code: 'B', profileId: 'P', dealTransId: 7}))
  await app.answer(unused)
  expect(app.deal()).toMatchObject({fetchingRedeemCodeUsage: true, redeemingCode: true})
  await app.answer(replyWith(), refusal)
  expect(app.deal()).toMatchObject({
    fetchingRedeemCodeUsage: false,
    redeemingCode: false,
    redeemSuccess: true,
    redeemCodeUsageDetail: {},
  })
  expect(app.actionTypes.filter(type => type === TRIGGER_MODAL_ERROR)).toHaveLength(1)
})

test('after a lost reply a code is looked up first, and sent again only if it is still unused', async () => {
  const app = startDeals()
  const redeem = () => app.dispatch(redeemCode({redeemCode: 'C', storeId: 'P'}))
  redeem()
  // Neither the redemption nor the lookup after it gets a reply.
  await app.answer(gatewayTimeout, gatewayTimeout)
  expect(app.deal()).toMatchObject({redeemingCode: false, redeemSuccess: false})
  redeem()
  await app.answer(gatewayTimeout)
  expect(app.deal().redeemSuccess).toBe(false)
  redeem()
  await app.answer(unused, gatewayTimeout, used)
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

test('late replies for a closed order do not show up in the next one', async () => {
  const app = startDeals()
  app.dispatch(getTransactionDetail(7))
  await settle()
  app.dispatch(clearTransactionDetail())
  await app.answer(replyWith({id: 7}))
  expect(app.deal().dealTransDetail).toEqual({})

  app.dispatch(redeemCode({redeemCode: 'D', storeId: 'P'}))
  await settle()
  app.dispatch(clearTransactionDetail())
  await app.answer(replyWith(), used)
  expect(app.deal()).toMatchObject({redeemSuccess: false, dealTransDetail: {}})
  // But the pro learns that it was redeemed.
  expect(app.actionTypes).toContain(triggerSnackbar().type)
})

test('closing an order while its code is looked up redeems nothing, and a message says so', async () => {
  const app = startDeals()
  app.dispatch(redeemCodeWithCheck({code: 'G', profileId: 'P', dealTransId: 7}))
  await settle()
  app.dispatch(clearTransactionDetail())
  await app.answer(unused)
  expect(app.sent()).toEqual(['GET usage/G'])
  expect(app.actionTypes).toContain(TRIGGER_MODAL_ERROR)
})

test('a redemption that finishes during the next one is reported separately', async () => {
  const app = startDeals()
  app.dispatch(redeemCode({redeemCode: 'E', storeId: 'P'}))
  await settle()
  app.dispatch(clearTransactionDetail())
  app.dispatch(redeemCode({redeemCode: 'F', storeId: 'P'}))
  await app.answer(replyWith(), refusal, used)
  expect(app.actionTypes.filter(type => type === triggerSnackbar().type)).toHaveLength(1)
  expect(app.deal()).toMatchObject({redeemingCode: false, redeemSuccess: false})
})

test('a listener is called for each sold deal, even after an order was closed', () => {
  const app = startDeals()
  const listener = jest.fn()
  app.dispatch(addDealSoldListen(listener))
  app.dispatch({type: NEW_DEAL_SOLD})
  app.dispatch(clearTransactionDetail())
  app.dispatch({type: NEW_DEAL_SOLD})
  expect(listener).toHaveBeenCalledTimes(2)
})
