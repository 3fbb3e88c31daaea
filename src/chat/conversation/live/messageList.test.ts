import type {ChatMessage} from '../../requests'
import type {DisplayMessage} from '../messageModel'
import {createMessageList} from './messageList'
import type {OwnMessage} from './outbox'

const ME = '202405120317'
const THEM = '202405010142'

/** A minute later for every number. */
const message = (messageId: number, text = `m${messageId}`, senderId = THEM): ChatMessage => ({
  messageId,
  senderId,
  type: 'TEXT',
  message: text,
  created: `2026-03-04 18:${String(messageId).padStart(2, '0')}:00`,
})
const copy = (_id: string, text: string): DisplayMessage => ({
  _id,
  rowKey: _id,
  text,
  sent: false,
  received: false,
  isOwner: true,
  system: false,
  user: {_id: ME},
  createdAt: new Date(),
})

const sent = (id: string, text: string, after = 0): OwnMessage => ({id, request: {message: text}, after})

const open = () => {
  const list = createMessageList(ME)
  return {...list, texts: () => list.shown().map(({text}) => text)}
}

test('an older page joins what came live and what waits to be sent, each message once', () => {
  const list = open()
  const page = [message(4), message(3)]
  list.merge(page)
  list.receive(message(5))
  list.addOnTop([copy('a', 'unsent')])
  // The new message has moved the pages: the older one begins with a message that is there already.
  list.merge([...page, message(3), message(2)])
  expect(list.texts()).toEqual(['unsent', 'm5', 'm4', 'm3', 'm2'])
})

test('what changed live outlives the history', () => {
  const list = open()
  const page = [message(4, 'mine', ME)]
  list.merge(page)
  list.markDeleted(4)
  list.merge([...page, message(3)])
  expect(list.shown()[0]).toMatchObject({deleted: true})
  // Older than the withdrawal, it comes late.
  list.merge([message(4, 'mine', ME), message(3)])
  expect(list.shown()[0]).toMatchObject({deleted: true})
})

test('messages that new ones push off the pages keep their place', () => {
  const list = open()
  list.merge([message(4), message(3), message(2)])
  list.addOnTop([copy('a', 'unsent')])
  list.merge([message(6), message(5), message(4)])
  expect(list.texts()).toEqual(['unsent', 'm6', 'm5', 'm4', 'm3', 'm2'])
})

test('a history that is quicker than the answer doubles nothing', () => {
  const list = open()
  list.addOnTop([copy('b', 'typed  so'), copy('a', 'hello')])
  // The second text was tidied by the service, so that only the answer tells whose it is.
  const stored = [message(3, 'typed so', ME), message(2, 'hello', ME), message(1)]
  list.merge(stored, [sent('a', 'hello'), sent('b', 'typed  so!')])
  list.confirm('a', stored[1]!)
  list.confirm('b', stored[0]!)
  list.markSent()
  expect(list.texts()).toEqual(['typed so', 'hello', 'm1'])
})

test('a sent copy keeps its row when the history brings the stored message', () => {
  const list = open()
  list.addOnTop([copy('a', 'hello')])
  list.confirm('a', message(9, 'hello', ME))
  list.merge([message(9, 'hello', ME), message(8)])
  expect(list.shown()).toHaveLength(2)
  expect(list.shown()[0]).toMatchObject({rowKey: 'a', messageId: 9, sent: true})
})

test('after a broken line the history tells which copies arrived', () => {
  const list = open()
  list.addOnTop([copy('b', 'ok'), copy('a', 'ok')])
  // One of last month is no proof for the new ones, also when nobody had seen it yet; of two equal ones the first has arrived.
  const written = Number(new Date('2026-03-04 18:01:30'))
  list.merge([message(2, 'ok', ME), message(1, 'ok', ME)], [sent('a', 'ok', written), sent('b', 'ok', written)])
  expect(['a', 'b'].map(list.isStored)).toEqual([true, false])
  expect(list.shown().map(({messageId}) => messageId)).toEqual([undefined, 2, 1])
})

test('a file and its caption that upload, fail and are sent again let newer messages pass, and keep their order', () => {
  const list = open()
  list.merge([message(1)])
  list.addOnTop([copy('b', 'caption'), copy('a', 'file')].map(item => ({...item, isUploading: true})))
  list.receive(message(2))
  expect(list.texts()).toEqual(['m2', 'caption', 'file', 'm1'])
  list.setRefused(['a', 'b'], true)
  // Seen where the pro looks.
  expect(list.texts()).toEqual(['caption', 'file', 'm2', 'm1'])
  list.receive(message(3))
  list.setRefused(['a', 'b'], false)
  expect(list.texts()).toEqual(['caption', 'file', 'm3', 'm2', 'm1'])
})

test('a flagged copy is not doubled by the history', () => {
  const list = open()
  list.addOnTop([copy('a', 'call me')])
  list.flag('a', {...message(9, 'call me', ME), risk: true, riskDesc: 'no numbers'})
  expect(list.shown()[0]).toMatchObject({risk: true, riskDesc: 'no numbers', sent: false})
  expect(list.shown()[0]?.messageId).toBeUndefined()
  list.merge([{...message(9, 'call me', ME), risk: true}])
  expect(list.shown()).toHaveLength(1)
})

test("a customer's message shows that the pro's own were read, and replaces its former self", () => {
  const list = open()
  list.merge([message(2, 'mine', ME), message(1)])
  list.addOnTop([copy('a', 'on its way')])
  list.receive(message(3, 'first'))
  list.receive(message(3, 'changed'))
  expect(list.texts()).toEqual(['on its way', 'changed', 'mine', 'm1'])
  expect(list.shown().map(({received}) => received)).toEqual([false, false, true, false])
})

test('phone requests keep their places and their answers', () => {
  const list = open()
  const said = (txId: number, status: string, senderId = THEM, messageId = 0): ChatMessage => ({
    ...message(messageId, JSON.stringify({status, systemMessageType: 'viewPhoneStatus', txId}), senderId),
    status: 'SHARE_PHONE',
    timestamp: txId,
  })
  const shown = () => list.shown().map(({text, viewPhoneStatus}) => viewPhoneStatus?.status ?? text)
  list.merge([message(1)])
  list.addPhoneBubble(said(7, 'wait', ME))
  expect(list.receive(said(7, 'wait', ME, 2))).toBeUndefined()
  expect(list.receive(said(7, 'no', THEM, 3))).toBe('answer')
  list.addPhoneBubble(said(8, 'wait', ME))
  list.receive(message(5))
  expect(shown()).toEqual(['m5', 'wait', 'no', 'm1'])

  list.merge([message(0, 'm0')])
  expect(shown()).toEqual(['m5', 'wait', 'no', 'm1', 'm0'])
  list.merge([message(5), said(8, 'wait', ME, 4), said(7, 'no', THEM, 3), said(7, 'wait', ME, 2), message(1)])
  expect(shown()).toEqual(['m5', 'wait', 'no', 'm1', 'm0'])
})

test('what could not be sent stays above the first message that could', () => {
  const list = open()
  list.merge([])
  list.addOnTop([copy('a', 'refused')])
  list.setRefused(['a'], true)
  list.receive(message(1))
  expect(list.texts()).toEqual(['m1', 'refused'])
})

test('a file without an answer is known by its place, from whatever host the history has it', () => {
  const list = open()
  const stored = {...message(2, '', ME), attachmentUrl: 'https://cdn.example.com/up/1.jpg?signature=2'}
  list.merge(
    [stored],
    ['2', '1'].map(id => ({id, request: {attachmentUrl: `https://storage.example.com/up/${id}.jpg`}})),
  )
  expect(['1', '2'].map(list.isStored)).toEqual([true, false])
})
