import type {ChatMessage} from '../requests'
import {checkIsAnonymousUser, handleMessageResort, isReadable, mapMessageFormat} from './messageModel'

const ME = '202405120317'
const THEM = '202405010142'
const phone = (txId: number, status: string) => JSON.stringify({status, systemMessageType: 'viewPhoneStatus', txId})

const message = (fields: Partial<ChatMessage>): ChatMessage => ({
  messageId: 57,
  senderId: THEM,
  type: 'TEXT',
  message: 'hi',
  created: '2026-03-04 18:05:00',
  ...fields,
})
const shown = (fields: Partial<ChatMessage>) => mapMessageFormat(message(fields), 3, ME)

test.each<[string, Partial<ChatMessage>, object]>([
  [
    'a text that the customer has read',
    {senderId: ME, viewed: true},
    {_id: `${ME}573`, isOwner: true, sent: true, received: true, text: 'hi'},
  ],
  ['a system notice', {system: true}, {system: true, user: {_id: 'system'}}],
  ['a picture', {type: 'IMAGE', attachmentUrl: 'https://a/b.jpg'}, {image: 'https://a/b.jpg', video: undefined}],
  ['a file that is a video', {type: 'FILE', attachmentUrl: 'https://a/b.mp4'}, {video: 'https://a/b.mp4'}],
  [
    'a file that is a voice message',
    {type: 'FILE', attachmentUrl: 'https://a/b.m4a'},
    {audio: 'https://a/b.m4a', video: undefined, text: undefined},
  ],
  [
    'a voice message with its duration in the text',
    {type: 'AUDIO', attachmentUrl: 'x', message: '{"duration":4200}'},
    {duration: 4200},
  ],
  [
    'a document',
    {type: 'PDF', attachmentUrl: 'https://a/b.pdf'},
    {text: 'hi', image: undefined, video: undefined, audio: undefined},
  ],
  [
    'a phone request',
    {system: true, status: 'SHARE_PHONE', message: phone(7, 'wait')},
    {system: false, user: {_id: THEM}, viewPhoneStatus: {txId: 7}},
  ],
  // Anybody can type this.
  [
    'a text that looks like a phone request',
    {message: phone(7, 'yes')},
    {viewPhoneStatus: undefined, text: phone(7, 'yes')},
  ],
  ['a new price', {message: '{"priceType":"FIXED","priceUnit":"hour"}'}, {isQuotePrice: true}],
  ['a new price that is negotiable', {message: '{"priceType":"NMI"}'}, {isQuotePrice: true}],
  ['a message with an invalid date', {created: ''}, {createdAt: undefined}],
])('the row for %s has the right fields', (_name, fields, expected) => {
  expect(shown(fields)).toMatchObject(expected)
})

test('a message with a field of the wrong type counts as unreadable, without throwing', () => {
  const odd = [{message: 7}, {attachmentUrl: 7}, null] as unknown as ChatMessage[]
  expect([message({}), ...odd.map(fields => fields && {...message({}), ...fields})].map(isReadable)).toEqual([
    true,
    false,
    false,
    false,
  ])
})

test("a phone request shows the customer's latest answer, which is not listed separately", () => {
  const answer = (txId: number, status: string) => shown({status: 'SHARE_PHONE', message: phone(txId, status)})
  const asked = (txId: number) => shown({senderId: ME, status: 'SHARE_PHONE', message: phone(txId, 'wait')})
  const text = shown({})
  const list = handleMessageResort([answer(7, 'yes'), text, answer(7, 'no'), asked(7), asked(8), answer(9, 'no')])
  expect(list.map(({viewPhoneStatus}) => viewPhoneStatus?.status)).toEqual([undefined, 'yes', 'wait'])
})

test.each([
  [undefined, true],
  ['20240501', true],
  ['202405019', false],
  ['202405019942', true],
  ['202405010142', false],
])('user %s is a guest: %s', (userId, isGuest) => {
  expect(checkIsAnonymousUser(userId)).toBe(isGuest)
})
