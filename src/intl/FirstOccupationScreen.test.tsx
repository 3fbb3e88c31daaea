import {act, fireEvent, render, screen} from '@testing-library/react-native'
import {IntlProvider} from 'react-intl'
import {Provider} from 'react-redux'
import {navReset} from '@/core'
import {storage} from '@/platform/storage'
import {FirstOccupationScreen, subverticalsOf} from './FirstOccupationScreen'
import {setupSubvertical} from './taxonomy/actions'
import {subverticals} from './taxonomy/data/zh-hk'
import {createTestStore, settle} from './testStore'

jest.mock('@/core', () => ({...jest.requireActual<object>('@/core'), navReset: jest.fn()}))

test.each([
  [['O_ACA', 'O_LAN'], ['Education']],
  [['O_VER'], ['Event & Entertainment']],
  // Weddings have already added the first sub-vertical of venues, so venues add their second.
  [
    ['O_WED', 'O_VER'],
    ['Event & Entertainment', 'Administration & Office Support'],
  ],
])('the occupations %j belong to the sub-verticals %j', (occupations, expected) => {
  expect(subverticalsOf(occupations, subverticals)).toEqual(expected)
})

test('the selected occupations are stored in their order before the home tabs open', async () => {
  const store = createTestStore()
  store.dispatch(setupSubvertical('zh-hk', 0, subverticals, {}))
  render(
    <Provider store={store}>
      <IntlProvider locale="zh-hk" onError={() => undefined}>
        <FirstOccupationScreen />
      </IntlProvider>
    </Provider>,
  )
  fireEvent.press(screen.getByText('確定'))
  expect(navReset).not.toHaveBeenCalled()

  fireEvent.press(screen.getByRole('checkbox', {name: '語言學習'}))
  fireEvent.press(screen.getByRole('checkbox', {name: '學科補習'}))
  fireEvent.press(screen.getByText('確定'))
  await act(settle)
  expect(await storage.getMany(['isFirstLaunch', 'userSelectOccuptions', 'userSelectSubverticals'])).toEqual({
    isFirstLaunch: 'false',
    userSelectOccuptions: 'O_LAN,O_ACA',
    userSelectSubverticals: 'Education',
  })
  expect(navReset).toHaveBeenCalledWith({index: 0, routes: [{name: 'Supplier'}]})
})
