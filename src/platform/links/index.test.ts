import {Linking} from 'react-native'
import {links} from './index'

it('ignores links that return from a sign-in provider', () => {
  const listen = jest.spyOn(Linking, 'addEventListener')
  const arrived = jest.fn()
  links.onLink(arrived)
  const arrive = listen.mock.calls[0]![1]
  for (const url of [
    'fb123://authorize#access_token=x',
    'line3rdp.hk.vako.pro://authorize',
    'vakopro://conversation',
    'https://vako.example/zh-hk',
  ]) {
    arrive({url})
  }
  expect(arrived.mock.calls.flat()).toEqual(['vakopro://conversation', 'https://vako.example/zh-hk'])
})
