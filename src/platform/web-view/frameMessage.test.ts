/** @jest-environment jsdom */
import {frameMessage} from './frameMessage'

const frameOf = (href: string) => ({location: {href}}) as Window
const foreign = {
  get location(): Location {
    throw new Error('Blocked a frame from accessing a cross-origin frame')
  },
} as Window

test.each([
  [
    'a page of the same origin, with its full address',
    frameOf('http://localhost/en/about?x=1'),
    false,
    'http://localhost',
    {text: '{}', pageUrl: 'http://localhost/en/about?x=1'},
  ],
  [
    'a page of another origin, with only its origin',
    foreign,
    false,
    'https://other.example',
    {text: '{}', pageUrl: 'https://other.example/'},
  ],
  ['an inline page', foreign, true, 'null', {text: '{}', pageUrl: ''}],
])('accepts a message from %s', (_, frame, isInline, origin, message) => {
  expect(frameMessage({source: frame, origin, data: '{}'}, frame, isInline)).toEqual(message)
})

test('ignores messages from other windows, and messages that are not text', () => {
  const frame = frameOf('http://localhost/')
  expect(frameMessage({source: window, origin: 'http://localhost', data: '{}'}, frame, false)).toBeNull()
  expect(frameMessage({source: null, origin: 'http://localhost', data: '{}'}, null, false)).toBeNull()
  expect(frameMessage({source: frame, origin: 'http://localhost', data: {run: '1'}}, frame, false)).toBeNull()
})
