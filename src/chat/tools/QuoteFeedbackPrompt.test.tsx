import {act, fireEvent, screen} from '@testing-library/react-native'
import {createRef} from 'react'
import {renderWithProviders} from '@/Component/testing'
import {queryClient} from '@/core'
import {fakeHttp} from '@/platform/http/fake'
import type {ScriptedReply} from '@/platform/http/fake'
import {CONVERSATION_QUOTE_KEY} from '../requests'
import type {Quote} from '../requests'
import {QuoteFeedbackPrompt} from './QuoteFeedbackPrompt'
import type {QuoteFeedbackHandle} from './QuoteFeedbackPrompt'

const MINUTE = 60_000
const target = '客戶是你的目標用戶嗎?'
const rudeness = '客戶在溝通上有否出現不禮貌的情況?'
const thanks = '感謝你的意見'

const sent = () =>
  fakeHttp.requests.map(({body}) => {
    const {event} = JSON.parse(String(body)) as {event: {eventType: string; value: string}}
    return `${event.eventType} ${event.value}`
  })
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', {name}))
  await wait(0)
}
async function open(quote: Quote) {
  const prompt = createRef<QuoteFeedbackHandle>()
  const rendered = renderWithProviders(<QuoteFeedbackPrompt ref={prompt} quoteDetail={quote} receiverId="C1" />)
  await wait(1)
  return {...rendered, afterCall: () => act(() => prompt.current?.triggerCustomerEngagedMisConductFeedback())}
}
const quotedMinutesAgo = (minutes: number): Quote => ({id: 'Q1', created: Date.now() - minutes * MINUTE})

beforeEach(() => {
  jest.useFakeTimers({now: 1_770_000_000_000})
  fakeHttp.requests = []
  fakeHttp.reply = () => ({json: {success: true}})
})
afterEach(() => jest.useRealTimers())

test('the pro is asked half an hour after the quote, and not again after answering', async () => {
  await open(quotedMinutesAgo(10))
  await wait(19 * MINUTE)
  expect(screen.queryByText(target)).toBeNull()
  await wait(MINUTE)
  screen.getByText(target)
  await press('是')
  screen.getByText(thanks)
  await wait(10 * MINUTE)
  expect(screen.queryByText(thanks)).toBeNull()
  expect(sent()).toEqual(['IS_TARGET_CUSTOMER yes'])
})

test('an unanswered question collapses after a minute, and is skipped after five', async () => {
  await open(quotedMinutesAgo(60))
  await wait(MINUTE)
  await press(target)
  screen.getByRole('button', {name: '否'})
  await wait(4 * MINUTE)
  expect(screen.queryByText(target)).toBeNull()
  expect(sent()).toEqual(['IS_TARGET_CUSTOMER skip'])
})

test('a question that was answered before is not asked again', async () => {
  await open({...quotedMinutesAgo(60), events: [{eventType: 'IS_TARGET_CUSTOMER'}]})
  expect(screen.queryByText(target)).toBeNull()
})

test('the question after a call replaces the open one, and a late reply to the old one has no effect', async () => {
  const replies: ((reply: ScriptedReply) => void)[] = []
  fakeHttp.reply = () => new Promise(resolve => void replies.push(resolve))
  const {afterCall} = await open(quotedMinutesAgo(60))
  afterCall()
  await wait(0)
  screen.getByText(rudeness)
  await press('否')
  replies[1]?.({json: {success: true}})
  await wait(0)
  screen.getByText(thanks)
  replies[0]?.({json: {success: false}})
  await wait(0)
  screen.getByText(thanks)
  expect(sent()).toEqual(['IS_TARGET_CUSTOMER skip', 'CUSTOMER_ENGAGED_MISCONDUCT no'])
})

test.each<[string, ScriptedReply | null]>([
  ['is refused', {json: {success: false, errorMessage: '系統繁忙'}}],
  ['gets no reply', null],
])('an answer that %s shows no error, and the question is not asked again', async (_case, reply) => {
  const key = [CONVERSATION_QUOTE_KEY, 'Q1']
  queryClient.setQueryData(key, {data: quotedMinutesAgo(60)})
  fakeHttp.reply = () => reply
  const {actions, unmount} = await open(quotedMinutesAgo(60))
  await press('是')
  expect(screen.queryByText(target)).toBeNull()
  const {data} = queryClient.getQueryData<{data: Quote}>(key)!
  await wait(10 * MINUTE)
  expect(actions).toEqual([])

  // Reopened before the quote was re-fetched.
  unmount()
  await open(data)
  expect(screen.queryByText(target)).toBeNull()
  expect(sent()).toEqual(['IS_TARGET_CUSTOMER yes'])
})

test('nothing is sent after the conversation was closed', async () => {
  const {unmount} = await open(quotedMinutesAgo(60))
  unmount()
  await wait(10 * MINUTE)
  expect(sent()).toEqual([])
})
