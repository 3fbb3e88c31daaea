import {act, fireEvent, render, screen} from '@testing-library/react-native'
import {IntlProvider} from 'react-intl'
import {Provider} from 'react-redux'
import {applyMiddleware, combineReducers, legacy_createStore as createStore} from 'redux'
import createSagaMiddleware from 'redux-saga'
import {fakeHttp} from '@/platform/http/fake'
import type {ScriptedReply} from '@/platform/http/fake'
import {FETCH_QUOTE_TEMPLATE_DETAIL, updateQuoteTemplateDetail} from '../actions'
import {quoteTemplateSaga} from '../saga'
import {quoteTemplateReducer} from '../slice'
import {FooterCTA} from './FooterCTA'

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual<object>('@react-navigation/native'),
  useIsFocused: () => true,
}))

const wait = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms))
const save = async () => {
  fireEvent.press(screen.getByRole('button', {name: '儲存模本'}))
  await wait(600)
}

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

function openFooter() {
  const saga = createSagaMiddleware()
  const reducer = combineReducers({
    auth: () => ({user: {nftoken: 'token'}}),
    intl: () => ({locale: 'zh-hk', localeDisplay: 'zh-hk', country: 'HK'}),
    quoteTemplate: quoteTemplateReducer,
  })
  const store = createStore(reducer, applyMiddleware(saga))
  saga.run(quoteTemplateSaga)
  let answer: (reply: ScriptedReply) => void = () => undefined
  fakeHttp.requests = []
  fakeHttp.reply = () => new Promise(resolve => void (answer = resolve))
  render(
    <Provider store={store}>
      <IntlProvider locale="zh-HK" onError={() => undefined}>
        <FooterCTA />
      </IntlProvider>
    </Provider>,
  )
  return {dispatch: store.dispatch, answer: (reply: ScriptedReply) => answer(reply)}
}

test('a new template starts empty, and a late reply to an earlier save does not close its form', async () => {
  const {dispatch, answer} = openFooter()
  act(() => void dispatch({type: FETCH_QUOTE_TEMPLATE_DETAIL.REQUEST}))
  act(
    () => void dispatch({type: FETCH_QUOTE_TEMPLATE_DETAIL.SUCCESS, result: {data: {id: 'T1', name: '兩房搬屋套餐'}}}),
  )
  act(() => void dispatch(updateQuoteTemplateDetail({id: 'T1', name: '兩房搬屋'})))
  fireEvent.press(screen.getByRole('button', {name: '新增報價模本'}))
  await wait(600)
  expect(screen.getByLabelText('範本標題').props.value).toBe('')
  fireEvent.changeText(screen.getByLabelText('範本標題'), '補習')
  answer({json: {success: true, data: {id: 'T1'}}})
  await wait(600)
  expect(screen.getByLabelText('範本標題').props.value).toBe('補習')
})

test('a template is validated, sent only once, and stays open if saving fails', async () => {
  const {answer} = openFooter()
  fireEvent.press(screen.getByRole('button', {name: '新增報價模本'}))
  await wait(600)
  await save()
  expect(screen.getAllByText('必須填寫')).toHaveLength(2)
  expect(fakeHttp.requests).toEqual([])

  fireEvent.changeText(screen.getByLabelText('範本標題'), '兩房搬屋')
  fireEvent.changeText(screen.getByLabelText('報價'), '3800')
  fireEvent.changeText(screen.getByLabelText('報價說明'), '套餐包括貨車和三位師傅。')
  await save()
  expect(screen.getByText('需要最少: 5個字')).toBeOnTheScreen()
  fireEvent.changeText(screen.getByLabelText('範本標題'), '兩房搬屋套餐')
  await save()
  await save()
  expect(fakeHttp.requests).toHaveLength(1)

  answer({json: {success: false, errorMessage: '系統繁忙'}})
  await wait(600)
  expect(screen.getByText('系統繁忙')).toBeOnTheScreen()
  fireEvent.press(screen.getByText('關閉'))
  await wait(600)
  await save()
  answer({json: {success: true, data: {id: 'T1'}}})
  await wait(600)
  await wait(600)
  expect(fakeHttp.requests.map(({body}) => JSON.parse(String(body)) as object)).toEqual(
    Array(2).fill({
      name: '兩房搬屋套餐',
      priceType: 'FIXED',
      price: 3800,
      priceUnit: 'CLASS',
      comment: '套餐包括貨車和三位師傅。',
      attachments: [],
    }),
  )
  expect(screen.queryByRole('button', {name: '儲存模本'})).toBeNull()
})
