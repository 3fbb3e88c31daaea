import {createIntl, type MessageDescriptor} from 'react-intl'
import {messages as english} from './messages/en'
import {messages as chinese} from './messages/zh-hk'
import {quickIntl} from './quickIntl'

test.each([
  ['en', english],
  ['zh-hk', chinese],
])('quickIntl formats every text in %s exactly like the library', (locale, messages) => {
  const config = {
    locale,
    messages,
    onError: (error: Error) => {
      throw error
    },
  }
  const [quick, library] = [quickIntl(config), createIntl(config)]
  for (const [id, text] of Object.entries<string>(messages)) {
    const places = [...text.matchAll(/\{\s*(\w+)/g)].map(([, name = ''], at) => [name, at % 2 ? 'A & $1' : 1234])
    const tags = [...text.matchAll(/<(\w+)>/g)].map(([, name = '']) => [
      name,
      (parts: unknown[]) => `[${parts.join('')}]`,
    ])
    const read = (intl: {formatMessage: (message: MessageDescriptor, values: object) => unknown}) =>
      intl.formatMessage({id}, Object.fromEntries([...places, ...tags]))
    expect([id, read(quick)]).toEqual([id, read(library)])
  }
})

test('quickIntl uses the library for missing texts, for values that are elements and for numbers', () => {
  const intl = quickIntl({locale: 'en', messages: {greeting: 'Hello {name}'}, onError: () => {}})
  expect(intl.formatMessage({id: 'other', defaultMessage: 'Dear {name}'}, {name: 'Ann'})).toBe('Dear Ann')
  expect(intl.formatMessage({id: 'greeting'}, {name: ['Ann']})).toEqual(['Hello ', 'Ann'])
  expect(intl.formatNumber(1234)).toBe('1,234')
})
