import {act, fireEvent, render, screen} from '@testing-library/react-native'
import {IntlProvider} from 'react-intl'
import {Provider} from 'react-redux'
import {combineReducers, legacy_createStore as createStore} from 'redux'
import {ACCEPT_PENDING_ACTION, CHECK_USER_PENDING_ACTIONS} from '@/core'
import type {Action} from '@/core'
import {userActionReducer} from '../slice'
import {AddCategoryBanner} from './AddCategoryBanner'

function openBanner(...proposals: object[]) {
  const seen: Action[] = []
  const store = createStore(
    combineReducers({
      userAction: userActionReducer,
      seen: (state: null = null, action: Action) => {
        seen.push(action)
        return state
      },
    }),
  )
  const receive = (type: string, ...left: object[]) =>
    act(() => void store.dispatch({type, result: {data: left}} as Action))
  receive(CHECK_USER_PENDING_ACTIONS.SUCCESS, ...proposals)
  const open = () =>
    render(
      <Provider store={store}>
        <IntlProvider locale="zh-HK" onError={() => undefined}>
          <AddCategoryBanner />
        </IntlProvider>
      </Provider>,
    )
  open()
  return {receive, seen, open}
}

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const accept = () => screen.getByRole('button', {name: '可以'})

test('the next proposal can be answered only after the previous one has faded out', () => {
  const {receive, seen} = openBanner(
    {id: 1, subject: '第一', contentAbbr: '搬屋'},
    {id: 2, subject: '第二', contentAbbr: '搬屋'},
  )
  fireEvent.press(accept())
  expect(seen.at(-1)).toMatchObject({type: ACCEPT_PENDING_ACTION.REQUEST, payload: {insiteMessageId: 1}})
  expect(accept()).toBeDisabled()

  receive(ACCEPT_PENDING_ACTION.SUCCESS, {id: 2, subject: '第二', contentAbbr: '搬屋'})
  expect(screen.getByText('第一')).toBeOnTheScreen()
  expect(accept()).toBeDisabled()
  act(() => void jest.advanceTimersByTime(1000))
  expect(screen.getByText('第二')).toBeOnTheScreen()
  expect(accept()).toBeEnabled()
})

test('the banner disappears at once when the last proposal has been accepted', () => {
  const {receive} = openBanner({id: 1, subject: '第一', contentAbbr: '搬屋'})
  receive(ACCEPT_PENDING_ACTION.SUCCESS)
  expect(screen.queryByRole('button')).toBeNull()
})

test('the success message for an accepted proposal is not repeated when the banner mounts again', () => {
  const {receive, seen, open} = openBanner({id: 1, subject: '第一', contentAbbr: '搬屋'})
  const messageCount = () => seen.filter(({type}) => type === 'TRIGGER_SNACKBAR').length
  receive(ACCEPT_PENDING_ACTION.SUCCESS)
  expect(messageCount()).toBe(1)
  open()
  expect(messageCount()).toBe(1)
})
