import {act, render, screen} from '@testing-library/react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {Provider} from 'react-redux'
import {storage} from '@/platform/storage'
import {fetchDistrict, setupLocale, updateLocale} from './actions'
import {ConnectedIntlProvider} from './ConnectedIntlProvider'
import {loadMessages} from './messages'
import {createTestStore, settle} from './testStore'

let renderCount = 0

function Screen() {
  useIntl()
  renderCount += 1
  return (
    <>
      <FormattedMessage id="navigation.tab.supplier.requests" defaultMessage="需求" />
      <FormattedMessage id="fieldValidator.numberOnly" defaultMessage="只可輸入數字" />
      <FormattedMessage
        id="dedivevEvuDetail.infoSection.businessYearsValue"
        defaultMessage="{year}年"
        values={{year: 5}}
      />
    </>
  )
}

const open = async () => {
  const store = createTestStore()
  render(
    <Provider store={store}>
      <ConnectedIntlProvider>
        <Screen />
      </ConnectedIntlProvider>
    </Provider>,
  )
  await act(settle)
  return store
}

test('the first texts are in the language stored on the device', async () => {
  await storage.set('locale', 'en')
  const store = await open()
  screen.getByText('All Requests')
  screen.getByText('5 years')
  await act(async () => store.dispatch(setupLocale('en', 'HK')))
  screen.getByText('All Requests')
})

test('a change of language renders the screen once, and a request for districts not at all', async () => {
  await storage.set('locale', 'zh-hk')
  const store = await open()
  await act(async () => store.dispatch(setupLocale('zh-hk', 'HK')))
  screen.getByText('服務需求')
  screen.getByText('5年')
  await loadMessages('en')

  renderCount = 0
  await act(async () => store.dispatch(fetchDistrict()))
  expect(renderCount).toBe(0)
  await act(async () => store.dispatch(updateLocale('en', 'HK')))
  expect(renderCount).toBe(1)
  screen.getByText('All Requests')
  // A text that is not in the tables shows its `defaultMessage`.
  screen.getByText('只可輸入數字')
})
