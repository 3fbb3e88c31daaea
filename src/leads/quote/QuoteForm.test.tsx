import {NavigationContext} from '@react-navigation/native'
import type {NavigationProp, ParamListBase} from '@react-navigation/native'
import {QueryClientProvider} from '@tanstack/react-query'
import {act, fireEvent, screen} from '@testing-library/react-native'
import {draw} from '@/Component/testing'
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

/** A back end that answers the quote so. */
const answering =
  (reply: ScriptedReply | null) =>
  ({method, url}: {method: string; url: string}) =>
    method === 'POST' ? reply : {json: {success: true, data: url.includes('/api/projectdetail/R1') ? {id: 'R1'} : []}}

/** The form for a lead, filled in; `reply` answers the quote. */
async function writeQuote({project = paidLead, reply = {json: {success: true}} as ScriptedReply | null} = {}) {
  fakeHttp.reply = answering(reply)
  const {actions} = draw(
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
  fakeStorage.kept.clear()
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
  'a quote sent while the pro is at %s leads to the conversation at the return, once',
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

test('a quote whose form a notification has closed takes nobody from where they are by then', async () => {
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
])(
  'whoever a notification has led away from the form, which it has %s, is told that credits were lacking',
  async (_way, leave) => {
    await writeQuote({reply: {json: {success: false, errorCode: '00018', errorMessage: '金幣不足'}}})
    await press('發出報價')
    fireEvent.press(screen.getByRole('button', {name: '確認'}))
    leave()
    await wait(2000)
    expect(fakeAlert.shown).toMatchObject([{message: '金幣不足'}])
  },
)

test.each<[string, ScriptedReply | null, string]>([
  ['no network', null, '網絡錯誤，請檢查你的網絡狀態。'],
  ['a refusal', {json: {success: false, errorCode: '00404', errorMessage: '已不接受報價'}}, '已不接受報價'],
])('%s is told and keeps what was typed, so that the quote can be sent again', async (_cause, reply, message) => {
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

test('a service that falls over keeps nobody waiting for a quote that is not at work', async () => {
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
  ['that a gateway gave up', () => ({status: 504, text: '<html>Gateway Time-out</html>'})],
  [
    'that a gateway gave up without saying so',
    () => new Promise(resolve => setTimeout(() => resolve({status: 502, text: ''}), 10_000)),
  ],
  ['that takes longer than the app waits', () => new Promise(resolve => setTimeout(() => resolve(null), 30_000))],
])('a quote %s has arrived all the same, and is not sent again', async (_case, answer) => {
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

test('after a silent line and a new start, what may still be at work is waited for before the quote goes out again', async () => {
  await writeQuote()
  const begunAt = Date.now()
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
  fakeHttp.reply = request => (Date.now() < begunAt + 45_000 ? answering(null)(request) : quoteIsThere(request))
  await press('發出報價')
  await press('確認')
  await wait(20_000)
  expect(sentQuotes()).toHaveLength(1)
  expect(reset.mock.calls).toEqual([[toConversation]])
})

test.each([
  ['was changed after its reply got lost', true],
  ['was written on another device meanwhile', false],
])('a quote that %s stays here and says so, and the conversation is next', async (_case, isFromHere) => {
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

test('too few credits lead to the top-up', async () => {
  await writeQuote({reply: {json: {success: false, errorCode: '00018'}}})
  await press('發出報價')
  await press('確認')
  expect(screen.getByText('發送本次報價需要20個金幣')).toBeOnTheScreen()
  expect(fakeAlert.shown).toEqual([])
})

const DAY = 24 * 60 * 60 * 1000

test.each<[string, ProjectDetail, number | string | undefined, boolean]>([
  ['a lead with a tier', {monthlyFeeTierName: 'A'}, undefined, true],
  ['a rest that is over', {monthlyFeeTierName: 'A'}, -1, true],
  ['a rest that cannot be read', {monthlyFeeTierName: 'A'}, 'soon', true],
  ['a rest that lasts', {monthlyFeeTierName: 'A'}, 1000, false],
  ['a lead without a tier', {}, undefined, false],
  ['a lead without credits', {monthlyFeeTierName: 'A', requireCredit: 0}, undefined, false],
])('the monthly pass with %s', async (_case, lead, rest, isOffered) => {
  if (rest !== undefined) {
    fakeStorage.kept.set('lastMonthlyPassWarning', typeof rest === 'number' ? String(Date.now() + rest) : rest)
  }
  const before = fakeStorage.kept.get('lastMonthlyPassWarning')
  await writeQuote({project: {...paidLead, ...lead}})
  fireEvent.press(screen.getByRole('button', {name: '發出報價'}))
  await wait()
  expect(screen.queryByText('全月通行證') !== null).toBe(isOffered)
  const restsUntil = fakeStorage.kept.get('lastMonthlyPassWarning')
  if (isOffered) expect(Number(restsUntil)).toBe(Date.now() + 3 * DAY)
  else expect(restsUntil).toBe(before)
})

test('a template wants a name only while the quote is to be saved as one', async () => {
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

test('a reset empties the form', async () => {
  await writeQuote()
  await press('重設')
  expect(screen.getByLabelText('報價').props.value).toBe('')
})
