import {NavigationContext} from '@react-navigation/native'
import type {NavigationProp, ParamListBase} from '@react-navigation/native'
import {QueryClientProvider} from '@tanstack/react-query'
import {act, fireEvent, screen} from '@testing-library/react-native'
import {renderWithProviders} from '@/Component/testing'
import {navigationRef, queryClient, sessionOwner} from '@/core'
import {fakeAlert} from '@/platform/alert/fake'
import {fakeAppState} from '@/platform/app-state/fake'
import {fakeClipboard} from '@/platform/clipboard/fake'
import {fakeHttp} from '@/platform/http/fake'
import type {ScriptedReply, SentRequest} from '@/platform/http/fake'
import {fakeStorage} from '@/platform/storage/fake'
import type {ProjectDetail} from '../requests'
import {QuoteForm} from './QuoteForm'
import {RequestViewContext} from './RequestViewContext'

const paidLead: ProjectDetail = {
  id: 'R1',
  consumerId: 'C1',
  requireCredit: 20,
  chargeVersion: 2,
  allowDirectContact: true,
}

let isInFront = true
const onFocus = new Set<() => void>()
const navigation = {
  isFocused: () => isInFront,
  addListener: (event: string, listener: () => void) => {
    if (event !== 'beforeRemove') onFocus.add(listener)
    return () => void onFocus.delete(listener)
  },
}
const setInFront = (next: boolean) =>
  act(() => {
    isInFront = next
    onFocus.forEach(listener => listener())
  })

const wait = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms))
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', {name}))
  await wait(700)
}

const sentQuotes = () =>
  fakeHttp.requests
    .filter(({method, url}) => method === 'POST' && url.endsWith('/api/quote'))
    .map(({body}) => JSON.parse(String(body)) as object)

/** A back end that answers a quote with `reply`. */
const answering =
  (reply: ScriptedReply | null) =>
  ({method, url}: {method: string; url: string}) =>
    method === 'POST' ? reply : {json: {success: true, data: url.includes('/api/projectdetail/R1') ? {id: 'R1'} : []}}

/** Opens the form for a lead and fills it in. The back end answers the quote with `reply`. */
async function writeQuote({project = paidLead, reply = {json: {success: true}} as ScriptedReply | null} = {}) {
  fakeHttp.reply = answering(reply)
  const {actions} = renderWithProviders(
    <NavigationContext value={navigation as unknown as NavigationProp<ParamListBase>}>
      <QueryClientProvider client={queryClient}>
        <RequestViewContext value={{project}}>
          <QuoteForm type="newQuote" reqId="R1" isFreeQuote={false} pageFromChat={false} />
        </RequestViewContext>
      </QueryClientProvider>
    </NavigationContext>,
  )
  await wait()
  fireEvent.changeText(screen.getByLabelText('報價'), '1200')
  fireEvent.changeText(screen.getByLabelText('報價說明'), '我可以星期六來搬屋。')
  return {isLoading: () => actions.filter(({type}) => type.startsWith('APP_LOADING')).at(-1)?.type === 'APP_LOADING'}
}

const reset = jest.fn()
beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true)
  jest.spyOn(navigationRef, 'resetRoot').mockImplementation(reset)
  jest
    .spyOn(navigationRef, 'getRootState')
    .mockReturnValue({routes: []} as unknown as ReturnType<typeof navigationRef.getRootState>)
  reset.mockClear()
  fakeHttp.requests = []
  fakeAlert.shown = []
  fakeStorage.values.clear()
  queryClient.clear()
  sessionOwner.set('P1')
})
afterEach(() => {
  isInFront = true
  fakeAppState.become('active')
  jest.useRealTimers()
})

test.each([
  ['another app', () => act(() => fakeAppState.become('background')), () => act(() => fakeAppState.become('active'))],
  ['another screen', () => setInFront(false), () => setInFront(true)],
])(
  'a quote sent while %s is in front opens the conversation on return, and only once',
  async (_place, leave, comeBack) => {
    await writeQuote()
    await press('發出報價')
    fireEvent.press(screen.getByRole('button', {name: '確認'}))
    leave()
    await wait(2000)
    expect(sentQuotes()).toEqual([
      {reqId: 'R1', priceType: 'FIXED', price: 1200, priceUnit: 'CLASS', comment: '我可以星期六來搬屋。'},
    ])
    expect(reset).not.toHaveBeenCalled()

    comeBack()
    comeBack()
    expect(reset.mock.calls).toEqual([
      [{index: 1, routes: [{name: 'Supplier'}, {name: 'ChatScreen', params: {consumerId: 'C1'}}]}],
    ])
  },
)

test('a quote is still sent after its form was closed, but does not open the conversation', async () => {
  await writeQuote()
  await press('發出報價')
  fireEvent.press(screen.getByRole('button', {name: '確認'}))
  screen.unmount()
  await wait(2000)
  expect(sentQuotes()).toHaveLength(1)
  expect(reset).not.toHaveBeenCalled()
})

test.each([
  ['closed', () => screen.unmount()],
  ['covered', () => setInFront(false)],
])('an alert reports missing credits if the form has been %s in the meantime', async (_way, leave) => {
  await writeQuote({reply: {json: {success: false, errorCode: '00018', errorMessage: '金幣不足'}}})
  await press('發出報價')
  fireEvent.press(screen.getByRole('button', {name: '確認'}))
  leave()
  await wait(2000)
  expect(fakeAlert.shown).toMatchObject([{message: '金幣不足'}])
})

test.each<[string, ScriptedReply | null, string]>([
  ['a network error', null, '網絡錯誤，請檢查你的網絡狀態。'],
  ['a refusal', {json: {success: false, errorCode: '00404', errorMessage: '已不接受報價'}}, '已不接受報價'],
])('%s is shown, and the form stays filled in, so that the quote can be sent again', async (_cause, reply, message) => {
  const {isLoading} = await writeQuote({reply})
  await press('發出報價')
  await press('確認')
  expect(fakeAlert.shown).toMatchObject([{title: '', message}])
  expect(isLoading()).toBe(false)
  expect(screen.getByLabelText('報價').props.value).toBe('1200')
  fakeHttp.reply = answering({json: {success: true}})
  await press('發出報價')
  await press('確認')
  expect(sentQuotes()).toHaveLength(2)
})

test('a quick 502 is reported at once, without waiting for the quote to arrive after all', async () => {
  await writeQuote()
  fakeHttp.reply = request =>
    request.method === 'POST'
      ? new Promise(resolve => setTimeout(() => resolve({status: 502, text: '<html>Bad Gateway</html>'}), 5000))
      : answering(null)(request)
  await press('發出報價')
  await press('確認')
  await wait(5000)
  expect(fakeAlert.shown).toHaveLength(1)
})

const quoteIsThere = ({url}: {url: string}) => ({
  json: {success: true, data: url.includes('/api/projectdetail/R1') ? {quoteId: 'Q1'} : []},
})

const toConversation = expect.objectContaining({index: 1})

test.each<[string, (request: SentRequest) => ScriptedReply | null | Promise<ScriptedReply | null>]>([
  ['whose reply was lost', () => null],
  ['whose gateway timed out with a 504', () => ({status: 504, text: '<html>Gateway Time-out</html>'})],
  [
    'whose gateway timed out with a 502',
    () => new Promise(resolve => setTimeout(() => resolve({status: 502, text: ''}), 10_000)),
  ],
  [
    'that takes longer than the timeout of the app',
    () => new Promise(resolve => setTimeout(() => resolve(null), 30_000)),
  ],
])('a quote %s is recognised as sent once it arrives, and not sent again', async (_case, answer) => {
  await writeQuote()
  let arrivesAt = Infinity
  fakeHttp.reply = request => {
    if (request.method !== 'POST') return Date.now() < arrivesAt ? answering(null)(request) : quoteIsThere(request)
    const reply = answer(request)
    arrivesAt = Date.now() + (reply instanceof Promise ? 40_000 : 0)
    return reply
  }
  await press('發出報價')
  await press('確認')
  await wait(45_000)
  expect(fakeAlert.shown).toEqual([])
  expect(sentQuotes()).toHaveLength(1)
  expect(reset.mock.calls).toEqual([[toConversation]])
})

test('a retry after a timeout first waits for the earlier quote to arrive, even from a reopened form', async () => {
  await writeQuote()
  const startedAt = Date.now()
  fakeHttp.reply = ({method}) =>
    method === 'POST' || sentQuotes().length > 0
      ? new Promise(resolve => setTimeout(() => resolve(null), method === 'POST' ? 30_000 : 0))
      : {json: {success: true, data: {id: 'R1'}}}
  await press('發出報價')
  await press('確認')
  await wait(31_000)
  expect(fakeAlert.shown).toHaveLength(1)

  screen.unmount()
  await writeQuote()
  fakeHttp.reply = request => (Date.now() < startedAt + 45_000 ? answering(null)(request) : quoteIsThere(request))
  await press('發出報價')
  await press('確認')
  await wait(20_000)
  expect(sentQuotes()).toHaveLength(1)
  expect(reset.mock.calls).toEqual([[toConversation]])
})

test.each([
  ['an earlier attempt whose reply was lost', true],
  ['another device', false],
])('a quote is not sent, but its text copied, if the customer already has one from %s', async (_case, isFromHere) => {
  await writeQuote({reply: null})
  if (isFromHere) {
    await press('發出報價')
    await press('確認')
  }
  fakeHttp.reply = quoteIsThere
  fireEvent.changeText(screen.getByLabelText('報價'), '1800')
  const comment = '我星期六或星期日都可以來搬屋。'
  fireEvent.changeText(screen.getByLabelText('報價說明'), comment)
  await press('發出報價')
  await press('確認')
  await wait(1000)
  expect(sentQuotes()).toHaveLength(isFromHere ? 1 : 0)
  expect(screen.getByText(/你剛才填寫的未有送出/)).toBeOnTheScreen()
  expect(reset).not.toHaveBeenCalled()
  await press('前往對話')
  expect(reset).toHaveBeenCalledTimes(1)
  expect(fakeClipboard.text).toBe(comment)
})

test('a quote refused for missing credits opens the top-up dialog', async () => {
  await writeQuote({reply: {json: {success: false, errorCode: '00018'}}})
  await press('發出報價')
  await press('確認')
  expect(screen.getByText('發送本次報價需要20個金幣')).toBeOnTheScreen()
  expect(fakeAlert.shown).toEqual([])
})

const DAY = 24 * 60 * 60 * 1000

test.each<[string, ProjectDetail, number | string | undefined, boolean]>([
  ['is offered for a lead with a fee tier', {monthlyFeeTierName: 'A'}, undefined, true],
  ['is offered again once its three-day pause is over', {monthlyFeeTierName: 'A'}, -1, true],
  ['is offered if the end of the pause is unreadable', {monthlyFeeTierName: 'A'}, 'soon', true],
  ['is not offered during the pause', {monthlyFeeTierName: 'A'}, 1000, false],
  ['is not offered for a lead without a fee tier', {}, undefined, false],
  ['is not offered for a lead that costs no credits', {monthlyFeeTierName: 'A', requireCredit: 0}, undefined, false],
])('the monthly pass %s', async (_case, lead, pauseLeft, isOffered) => {
  if (pauseLeft !== undefined) {
    const pausedUntil = typeof pauseLeft === 'number' ? String(Date.now() + pauseLeft) : pauseLeft
    fakeStorage.values.set('lastMonthlyPassWarning', pausedUntil)
  }
  const before = fakeStorage.values.get('lastMonthlyPassWarning')
  await writeQuote({project: {...paidLead, ...lead}})
  fireEvent.press(screen.getByRole('button', {name: '發出報價'}))
  await wait()
  expect(screen.queryByText('全月通行證') !== null).toBe(isOffered)
  const pausedUntil = fakeStorage.values.get('lastMonthlyPassWarning')
  if (isOffered) expect(Number(pausedUntil)).toBe(Date.now() + 3 * DAY)
  else expect(pausedUntil).toBe(before)
})

test('a template name is required only while saving the quote as a template is switched on', async () => {
  await writeQuote()
  const canSend = () => screen.getByRole('button', {name: '發出報價'}).props.accessibilityState.disabled !== true
  expect(canSend()).toBe(true)
  fireEvent.press(screen.getByRole('switch'))
  await wait(600)
  expect(canSend()).toBe(false)
  fireEvent.press(screen.getByRole('switch'))
  await wait(600)
  expect(canSend()).toBe(true)
})

test('the reset button empties the form', async () => {
  await writeQuote()
  await press('重設')
  expect(screen.getByLabelText('報價').props.value).toBe('')
})
