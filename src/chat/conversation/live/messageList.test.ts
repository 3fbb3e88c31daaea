import type {ChatMessage} from '../../requests'
import type {DisplayMessage} from '../messageModel'
import {createMessageList} from './messageList'
import type {OwnMessage} from './outbox'

const ME = '202405120317'
const THEM = '202405010142'

/** The id is also the minute of its time: a higher one is newer. */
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

test('an older page is merged with live and unsent messages, without duplicates', () => {
  const list = open()
  const page = [message(4), message(3)]
  list.merge(page)
  list.receive(message(5))
  list.addNewest([copy('a', 'unsent')])
  // The new message has moved the pages: the older one begins with a message that is there already.
  list.merge([...page, message(3), message(2)])
  expect(list.texts()).toEqual(['unsent', 'm5', 'm4', 'm3', 'm2'])
})

test('a message that was withdrawn live stays withdrawn when the history is merged', () => {
  const list = open()
  const page = [message(4, 'mine', ME)]
  list.merge(page)
  list.markDeleted(4)
  list.merge([...page, message(3)])
  expect(list.shown()[0]).toMatchObject({deleted: true})
  // A stale page, from before the withdrawal.
  list.merge([message(4, 'mine', ME), message(3)])
  expect(list.shown()[0]).toMatchObject({deleted: true})
})

test('messages that are no longer on the newest page keep their position', () => {
  const list = open()
  list.merge([message(4), message(3), message(2)])
  list.addNewest([copy('a', 'unsent')])
  list.merge([message(6), message(5), message(4)])
  expect(list.texts()).toEqual(['unsent', 'm6', 'm5', 'm4', 'm3', 'm2'])
})

test('messages are not duplicated if the history has them before their replies arrive', () => {
  const list = open()
  list.addNewest([copy('b', 'typed  so'), copy('a', 'hello')])
  // The service has changed the second text, so that only the reply shows which copy it belongs to.
  const stored = [message(3, 'typed so', ME), message(2, 'hello', ME), message(1)]
  list.merge(stored, [sent('a', 'hello'), sent('b', 'typed  so!')])
  list.confirm('a', stored[1]!)
  list.confirm('b', stored[0]!)
  list.markSent()
  expect(list.texts()).toEqual(['typed so', 'hello', 'm1'])
})

test('a sent message keeps its row when the history brings the stored version', () => {
  const list = open()
  list.addNewest([copy('a', 'hello')])
  list.confirm('a', message(9, 'hello', ME))
  list.merge([message(9, 'hello', ME), message(8)])
  expect(list.shown()).toHaveLength(2)
  expect(list.shown()[0]).toMatchObject({rowKey: 'a', messageId: 9, sent: true})
})

test('after a lost connection the history shows which messages have arrived', () => {
  const list = open()
  list.addNewest([copy('b', 'ok'), copy('a', 'ok')])
  // The first stored message is older than the copies, so it is neither of them. Of the two equal copies, the first has
  // arrived.
  const written = Number(new Date('2026-03-04 18:01:30'))
  list.merge([message(2, 'ok', ME), message(1, 'ok', ME)], [sent('a', 'ok', written), sent('b', 'ok', written)])
  expect(['a', 'b'].map(list.isStored)).toEqual([true, false])
  expect(list.shown().map(({messageId}) => messageId)).toEqual([undefined, 2, 1])
})

test('a file and its caption stay in order while they upload, are refused and are sent again', () => {
  const list = open()
  list.merge([message(1)])
  list.addNewest([copy('b', 'caption'), copy('a', 'file')].map(item => ({...item, isUploading: true})))
  list.receive(message(2))
  expect(list.texts()).toEqual(['m2', 'caption', 'file', 'm1'])
  list.setRefused(['a', 'b'], true)
  // Refused, they move to the end, where the pro sees them.
  expect(list.texts()).toEqual(['caption', 'file', 'm2', 'm1'])
  list.receive(message(3))
  list.setRefused(['a', 'b'], false)
  expect(list.texts()).toEqual(['caption', 'file', 'm3', 'm2', 'm1'])
})

test('a flagged message is not duplicated by the history', () => {
  const list = open()
  list.addNewest([copy('a', 'call me')])
  list.flag('a', {...message(9, 'call me', ME), risk: true, riskDesc: 'no numbers'})
  expect(list.shown()[0]).toMatchObject({risk: true, riskDesc: 'no numbers', sent: false})
  expect(list.shown()[0]?.messageId).toBeUndefined()
  list.merge([{...message(9, 'call me', ME), risk: true}])
  expect(list.shown()).toHaveLength(1)
})

test("a customer's message marks the pro's earlier ones as read, and replaces its previous version", () => {
  const list = open()
  list.merge([message(2, 'mine', ME), message(1)])
  list.addNewest([copy('a', 'on its way')])
  list.receive(message(3, 'first'))
  list.receive(message(3, 'changed'))
  expect(list.texts()).toEqual(['on its way', 'changed', 'mine', 'm1'])
  expect(list.shown().map(({received}) => received)).toEqual([false, false, true, false])
})

test('phone requests keep their positions and answers when the history is merged', () => {
  const list = open()
  const said = (txId: number, status: string, senderId = THEM, messageId = 0): ChatMessage => ({
    ...message(messageId, JSON.stringify({status, systemMessageType: 'viewPhoneStatus', txId}), senderId),
    status: 'SHARE_PHONE',
    timestamp: txId,
  })
  const shown = () => list.shown().map(({text, viewPhoneStatus}) => viewPhoneStatus?.status ?? text)
  list.merge([message(1)])
  list.addPhoneBubble(said(7, 'wait', ME))
  expect(list.receive(said(7, 'wait', ME, 2))).toBe(false)
  expect(list.receive(said(7, 'no', THEM, 3))).toBe(true)
  list.addPhoneBubble(said(8, 'wait', ME))
  list.receive(message(5))
  expect(shown()).toEqual(['m5', 'wait', 'no', 'm1'])

  list.merge([message(0, 'm0')])
  expect(shown()).toEqual(['m5', 'wait', 'no', 'm1', 'm0'])
  list.merge([message(5), said(8, 'wait', ME, 4), said(7, 'no', THEM, 3), said(7, 'wait', ME, 2), message(1)])
  expect(shown()).toEqual(['m5', 'wait', 'no', 'm1', 'm0'])
})

test('in a new conversation, a refused message stays above the first one that arrives after it', () => {
  const list = open()
  list.merge([])
  list.addNewest([copy('a', 'refused')])
  list.setRefused(['a'], true)
  list.receive(message(1))
  expect(list.texts()).toEqual(['m1', 'refused'])
})

test('a file without a reply is found in the history by its path, whatever the host', () => {
  const list = open()
  const stored = {...message(2, '', ME), attachmentUrl: 'https://cdn.example.com/up/1.jpg?signature=2'}
  list.merge(
    [stored],
    ['2', '1'].map(id => ({id, request: {attachmentUrl: `https://storage.example.com/up/${id}.jpg`}})),
  )
  expect(['1', '2'].map(list.isStored)).toEqual([true, false])
})
