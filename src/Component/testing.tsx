import {render} from '@testing-library/react-native'
import type {ReactElement} from 'react'
import {Text} from 'react-native'
import {IntlProvider} from 'react-intl'
import {Provider} from 'react-redux'
import {type Action, createStore} from 'redux'

const hongKong = {country: 'HK', countryList: [{country: 'HK', countryCode: '+852'}]}

/** Renders a component inside the app's providers, by default in Chinese. `actions` lists what is dispatched later. */
export function renderWithProviders(element: ReactElement, locale = 'zh-hk') {
  const actions: Action[] = []
  const store = createStore((state = {intl: {...hongKong, locale, localeDisplay: locale}}, action: Action) => {
    actions.push(action)
    return state
  })
  const withProviders = (inner: ReactElement) => (
    <Provider store={store}>
      <IntlProvider locale={locale.startsWith('zh') ? 'zh-HK' : 'en'} textComponent={Text} onError={() => undefined}>
        {inner}
      </IntlProvider>
    </Provider>
  )
  const rendered = render(withProviders(element))
  actions.length = 0
  return {...rendered, actions, rerender: (next: ReactElement) => rendered.rerender(withProviders(next))}
}
