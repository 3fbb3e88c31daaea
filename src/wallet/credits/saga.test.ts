import {applyMiddleware, combineReducers, legacy_createStore as createStore} from 'redux'
import createSagaMiddleware from 'redux-saga'
import {
  buyCredit,
  checkLastIAPTransaction,
  createBuyCreditBill,
  handleBuyCreditSuccess,
  initializeEventPolling,
  navigationService,
  restorIAPurchase,
  SIGNOUT,
} from '@/core'
import type {Action} from '@/core'
import * as navigation from '@/core/navigation/service'
import {fakeHttp} from '@/platform/http/fake'
import {fakeStore} from '@/platform/store-purchase/fake'
import {fetchRemainingCredit} from '../balance/actions'
import {CreditSaga} from '../balance/saga'
import {accountReducer} from '../balance/slice'
import {paymentSaga} from './saga'
import {paymentReducer} from './slice'
import {giveUpRefusedSale} from './iapSaga'
import {forgetBuyer, rememberBuyer, purchaseInProgress} from './iapSales'
import {creditsRestored, creditsPendingError, saleRefusedError} from './texts'

/** The two slices of credits and their sagas, with a scripted back end. */
function startWallet() {
  const seen: Action[] = []
  const saga = createSagaMiddleware()
  const user = {userId: 'A', nftoken: 'token'}
  const reducer = combineReducers({
    auth: (state = {user}, action: Action) => (action.type === 'USER' ? {user: action.user as typeof user} : state),
    intl: () => ({locale: 'zh-hk', localeDisplay: 'zh-hk', country: 'HK'}),
    payment: paymentReducer,
    account: accountReducer,
    seen: (state: null = null, action: Action) => {
      seen.push(action)
      return state
    },
  })
  const store = createStore(reducer, applyMiddleware(saga))
  saga.run(paymentSaga)
  saga.run(CreditSaga)
  fakeHttp.requests.length = 0
  fakeStore.finished.length = 0
  const sentTo = (path: string) => fakeHttp.requests.filter(({url}) => new URL(url).pathname === path).length
  const shown = () => seen.filter(({type}) => type === 'TRIGGER_MODAL_ERROR').map(({error}) => error?.errorMessage)
  return {...store, sentTo, shown, seen, payment: () => store.getState().payment}
}

const PAY = '/api/payment/pay/'
const BALANCE = '/api/account/remaincreditamount/v2/'
const settle = (ms = 0) => jest.advanceTimersByTimeAsync(ms)
const receipt = {paymentMethod: 'APPLE', appleReceipt: 'R1'}
const paid = {id: 'P1', userId: 'A', paymentMethod: 'APPLE', amount: 40_000, credit: 100, currency: 'HKD'}
const answer = (json: object | null) => {
  fakeHttp.reply = ({url}) => {
    const isPay = new URL(url).pathname === PAY
    return isPay ? json && {json} : {json: {success: true, data: {remainCredits: 420}}}
  }
}

const goBack = jest.spyOn(navigationService, 'goBack').mockImplementation(() => {})
const reset = jest.spyOn(navigation, 'navReset').mockImplementation(() => {})
beforeEach(() => {
  jest.useFakeTimers()
  goBack.mockClear()
  fakeStore.receipt = 'R1'
  fakeStore.hasOpenSale = false
})
afterEach(() => jest.useRealTimers())

test('a paid bill resets the navigation, and a stale reply does not overwrite the new balance', async () => {
  const wallet = startWallet()
  let balance = 320
  const waiting: (() => void)[] = []
  fakeHttp.reply = () => {
    const data = {remainCredits: balance}
    return new Promise(resolve => void waiting.push(() => resolve({json: {success: true, data}})))
  }
  wallet.dispatch(fetchRemainingCredit())
  await settle()
  balance = 420
  wallet.dispatch(handleBuyCreditSuccess(paid))
  expect(reset).toHaveBeenLastCalledWith({index: 1, routes: [{name: 'Supplier'}, {name: 'BuyCredit'}]})
  expect(wallet.shown()).toEqual(['SUCCESS\n購買成功'])
  while (waiting.length) {
    waiting.shift()!()
    await settle()
  }
  expect(wallet.getState().account.remainingCredit).toBe(420)
})

test('a new bill without an id shows an error', async () => {
  const wallet = startWallet()
  fakeHttp.reply = () => ({json: {success: true, data: {}}})
  wallet.dispatch(createBuyCreditBill({itemId: 'I100'}))
  await settle()
  expect(wallet.shown()).toHaveLength(1)
  expect(wallet.payment().isFetchingButCreditBill).toBe(false)
})

const reply = (data: object) => ({success: true, data: {...paid, ...data}})
test.each([
  ['credited', reply({status: 'SUCCESS', newAppleReceipt: true}), undefined, 'SUCCESS\n購買成功', true],
  [
    'refused with a reason',
    reply({status: 'FAIL', failReason: '餘額不足'}),
    undefined,
    saleRefusedError('餘額不足').errorMessage,
    false,
  ],
  ['still pending', reply({status: 'PENDING'}), undefined, creditsPendingError().errorMessage, false],
  [
    'paid, but not credited yet',
    {success: false, errorMessage: '系統繁忙'},
    undefined,
    creditsPendingError('系統繁忙').errorMessage,
    false,
  ],
  ['refused by the store while the back end does not reply', null, {errorMessage: 'Declined'}, 'Declined', false],
  [
    'refused by the store, with a receipt that was credited before',
    reply({status: 'SUCCESS', newAppleReceipt: false}),
    {errorMessage: 'Declined'},
    'Declined',
    false,
  ],
  [
    'credited although the store reported an error',
    reply({status: 'SUCCESS', newAppleReceipt: true}),
    {errorMessage: 'Declined'},
    'SUCCESS\n購買成功',
    true,
  ],
])(
  'an App Store purchase shows the matching message if it is %s',
  async (_case, json, storeError, message, isBought) => {
    const wallet = startWallet()
    answer(json)
    wallet.dispatch(buyCredit(receipt, storeError))
    await settle(5000)
    expect(wallet.shown()).toEqual([message])
    expect(wallet.payment()).toMatchObject({purchasingCredit: false, purchaseCreditSuccess: isBought})
    expect(wallet.sentTo(BALANCE)).toBe(isBought ? 1 : 0)
    expect(goBack).toHaveBeenCalledTimes(1)
  },
)

test('a receipt is sent again after a lost reply, and its sale is closed only after a reply', async () => {
  const wallet = startWallet()
  answer(null)
  wallet.dispatch(buyCredit(receipt))
  await settle(1000)
  expect(fakeStore.finished).toEqual([])
  answer(reply({status: 'SUCCESS'}))
  await settle(2000)
  expect(wallet.sentTo(PAY)).toBe(2)
  expect(wallet.shown()).toEqual(['SUCCESS\n購買成功'])
  expect(fakeStore.finished).toEqual(['R1'])

  // The pro knows of these credits already.
  answer(reply({newAppleReceipt: false}))
  wallet.dispatch(restorIAPurchase(receipt))
  await settle()
  expect(wallet.payment()).toMatchObject({restoreSuccess: true, newAppleReceipt: false})
})

test('the loading overlay closes if the back end does not reply, and a late reply is shown once', async () => {
  const wallet = startWallet()
  let credit = () => {}
  fakeHttp.reply = ({url}) =>
    new URL(url).pathname === PAY
      ? new Promise(resolve => (credit = () => resolve({json: reply({status: 'SUCCESS'})})))
      : {json: {success: true, data: {remainCredits: 420}}}
  wallet.dispatch(buyCredit(receipt))
  await settle(10_000)
  expect(wallet.seen.at(-1)?.type).toBe('APP_LOADING_COMPLETE')
  expect(wallet.payment().iapSale).toBe('own')
  wallet.dispatch(checkLastIAPTransaction())
  await settle()
  expect([wallet.sentTo(PAY), wallet.payment().isSendingReceipt]).toEqual([1, true])
  credit()
  answer(reply({newAppleReceipt: false}))
  await settle(10_000)
  expect(wallet.shown()).toEqual(['SUCCESS\n購買成功'])
  expect(wallet.payment()).toMatchObject({iapSale: 'none', isSendingReceipt: false})
})

describe('the App Store receipt on the phone', () => {
  const FIVE_MINUTES = 300_000
  const start = async (json: object | null) => {
    const wallet = startWallet()
    answer(json)
    wallet.dispatch(checkLastIAPTransaction())
    await settle()
    return wallet
  }
  const idle = {isCheckingLastIAPTrans: false, checkLastIAPTransactionCount: 0}

  test('is sent at most ten times, five minutes apart', async () => {
    const wallet = await start(null)
    await settle(FIVE_MINUTES - 1000)
    expect(wallet.sentTo(PAY)).toBe(1)
    expect(wallet.payment().isCheckingLastIAPTrans).toBe(true)
    for (let minute = 0; minute < 100; minute += 5) await settle(FIVE_MINUTES)
    expect(wallet.sentTo(PAY)).toBe(10)
    expect(wallet.payment()).toMatchObject(idle)
    expect(wallet.shown()).toEqual([])
  })

  test.each([
    ['refused', {success: false, errorCode: '00049'}, 'R1', 1, 0],
    ['missing', null, '', 0, 0],
    ['already credited', reply({newAppleReceipt: false}), 'R1', 1, 0],
    ['newly credited', reply({newAppleReceipt: true}), 'R1', 1, 1],
  ])('is not sent again later if it is %s', async (_case, json, storedReceipt, submissions, balances) => {
    fakeStore.receipt = storedReceipt
    const wallet = await start(json)
    await settle(2 * FIVE_MINUTES)
    expect([wallet.sentTo(PAY), wallet.sentTo(BALANCE)]).toEqual([submissions, balances])
    expect(wallet.payment()).toMatchObject(idle)
  })

  test.each([
    ['the buyer has signed out', [{type: SIGNOUT.REQUEST}]],
    ['another pro has signed in', [{type: 'USER', user: {userId: 'B', nftoken: 'other'}}]],
  ])('is no longer sent after %s', async (_case, actions) => {
    const wallet = await start(null)
    actions.forEach(action => wallet.dispatch(action))
    answer(reply({newAppleReceipt: true}))
    await settle(2 * FIVE_MINUTES)
    expect(wallet.sentTo(PAY)).toBe(1)
  })

  test('is sent again once the app is back online, and its sale counts as open until then', async () => {
    const wallet = startWallet()
    answer(null)
    fakeStore.hasOpenSale = true
    wallet.dispatch(buyCredit(receipt))
    await settle(10_000)
    expect(wallet.payment().iapSale).toBe('own')
    answer(reply({status: 'PENDING'}))
    wallet.dispatch(checkLastIAPTransaction())
    await settle()
    expect([wallet.payment().iapSale, fakeStore.finished]).toEqual(['own', []])

    // The credits were added, but the reply was lost.
    answer(reply({status: 'SUCCESS', newAppleReceipt: false}))
    wallet.dispatch(initializeEventPolling())
    await settle()
    expect([wallet.payment().iapSale, fakeStore.finished]).toEqual(['none', ['R1']])
    expect(wallet.shown()).toEqual([creditsPendingError().errorMessage, creditsRestored.errorMessage])
    const sent = wallet.sentTo(PAY)
    await settle(2 * FIVE_MINUTES)
    expect(wallet.sentTo(PAY)).toBe(sent)
  })

  test('is looked up again later if it is still missing for a paid sale', async () => {
    fakeStore.hasOpenSale = true
    fakeStore.receipt = ''
    const wallet = await start(reply({status: 'SUCCESS', newAppleReceipt: true}))
    expect([wallet.sentTo(PAY), wallet.payment().iapSale]).toEqual([0, 'own'])
    fakeStore.receipt = 'R1'
    await settle(FIVE_MINUTES)
    expect([wallet.sentTo(PAY), wallet.payment().iapSale, fakeStore.finished]).toEqual([1, 'none', ['R1']])
  })

  test('leaves its sale open if the back end refuses it, until the pro gives the sale up', async () => {
    fakeStore.hasOpenSale = true
    const wallet = await start({success: false, errorCode: '00049', errorMessage: '購買收據無效。'})
    const refused = {iapSale: 'refused', iapSaleRefusal: '購買收據無效。'}
    expect(wallet.payment()).toMatchObject({...idle, ...refused})
    answer(null)
    wallet.dispatch(checkLastIAPTransaction())
    await settle()
    expect(wallet.payment()).toMatchObject(refused)
    expect(fakeStore.finished).toEqual([])

    // The pro gives the sale up, which takes one more refusal.
    wallet.dispatch(giveUpRefusedSale())
    await settle()
    expect([wallet.payment().iapSale, fakeStore.finished]).toEqual(['refused', []])
    answer({success: false, errorCode: '00049'})
    wallet.dispatch(giveUpRefusedSale())
    await settle()
    expect([wallet.payment().iapSale, fakeStore.finished]).toEqual(['none', ['R1']])
  })

  test('is not sent by the automatic check while a purchase is in progress', async () => {
    const wallet = startWallet()
    answer(reply({newAppleReceipt: true}))
    await rememberBuyer('A')
    purchaseInProgress.current = true
    wallet.dispatch(initializeEventPolling())
    await settle()
    purchaseInProgress.current = false
    expect(wallet.sentTo(PAY)).toBe(0)
  })

  test('leaves a newer purchase open for its buyer if its own reply comes late', async () => {
    const wallet = startWallet()
    let end = () => {}
    fakeHttp.reply = () => new Promise(resolve => (end = () => resolve({json: reply({newAppleReceipt: false})})))
    wallet.dispatch(checkLastIAPTransaction())
    await settle()
    Object.assign(fakeStore, {hasOpenSale: true, receipt: 'R2'})
    await rememberBuyer('A')
    end()
    await settle()
    await forgetBuyer()
    expect(wallet.payment().iapSale).toBe('own')
    wallet.dispatch({type: 'USER', user: {userId: 'B', nftoken: 'other'}})
    wallet.dispatch(checkLastIAPTransaction())
    await settle()
    expect(wallet.payment().iapSale).toBe('others')
  })

  test('is sent only while its buyer is signed in', async () => {
    const wallet = startWallet()
    answer(null)
    wallet.dispatch(buyCredit(receipt))
    await settle(1000)
    answer(reply({newAppleReceipt: true}))
    wallet.dispatch({type: 'USER', user: {userId: 'B', nftoken: 'other'}})
    await settle(10_000)
    fakeStore.hasOpenSale = true
    wallet.dispatch(checkLastIAPTransaction())
    wallet.dispatch(restorIAPurchase(receipt))
    await settle()
    expect([wallet.sentTo(PAY), wallet.payment().iapSale]).toEqual([1, 'others'])
    wallet.dispatch({type: 'USER', user: {userId: 'A', nftoken: 'token'}})
    wallet.dispatch(checkLastIAPTransaction())
    await settle()
    expect([wallet.sentTo(PAY), wallet.sentTo(BALANCE)]).toEqual([2, 1])
  })
})

test('two restores in quick succession report success only once', async () => {
  const wallet = startWallet()
  answer(reply({newAppleReceipt: true}))
  wallet.dispatch(restorIAPurchase(receipt))
  wallet.dispatch(restorIAPurchase(receipt))
  await settle()
  expect(wallet.seen.filter(({type}) => type === 'RESTORE_IAP_PURCHASE_SUCCESS')).toHaveLength(1)
  expect(wallet.payment()).toMatchObject({restoringIAP: false, restoreSuccess: true, newAppleReceipt: true})
})

test.each([[true], [false]])(
  'restoring an old receipt brings new credits only if its sale was still open: %s',
  async isOpen => {
    const wallet = startWallet()
    fakeStore.hasOpenSale = isOpen
    answer(reply({newAppleReceipt: false}))
    wallet.dispatch(restorIAPurchase(receipt))
    await settle()
    expect(wallet.payment()).toMatchObject({restoreSuccess: true, newAppleReceipt: isOpen})
  },
)
