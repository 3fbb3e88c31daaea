import type {ChatMessage} from '../../requests'
import type {DisplayMessage} from '../messageModel'
import {createMessageList} from './messageList'

const ME = '202405120317'
const THEM = '202405010142'

/** A minute later for every number. */
const message = (messageId: number, text = `m${messageId}`, senderId = THEM): ChatMessage =>
  ({messageId, senderId, type: 'TEXT', message: text, created: `2026-03-04 18:${String(messageId).padStart(2, '0')}:00`})
const copy = (_id: string, text: string): DisplayMessage =>
  ({_id, rowKey: _id, text, sent: false, received: false, isOwner: true, system: false, user: {_id: ME}, createdAt: new Date()})

const open = () => {
  const list = createMessageList(ME)
  return {...list, texts: () => list.shown().map(({text}) => text)}
}

test('an older page joins what came live and what waits to be sent, each message once', () => {
  const list = open()
  const page = [message(4), message(3)]
  list.mergeHistory(page)
  list.receive(message(5))
  list.addOnTop([copy('a', 'unsent')])
  // The new message has moved the pages: the older one begins with a message that is there already.
  list.mergeHistory([...page, message(3), message(2)])
  expect(list.texts()).toEqual(['unsent', 'm5', 'm4', 'm3', 'm2'])
})

test('what changed live outlives the loading of an older page, but not a fresh history', () => {
  const list = open()
  const page = [message(4, 'mine', ME)]
  list.mergeHistory(page)
  list.markDeleted(4)
  list.mergeHistory([...page, message(3)])
  expect(list.shown()[0]).toMatchObject({deleted: true})
  list.mergeHistory([message(4, 'mine', ME), message(3)])
  expect(list.shown()[0]?.deleted).toBeFalsy()
})

test('messages that new ones push off the pages keep their place', () => {
  const list = open()
  list.mergeHistory([message(4), message(3), message(2)])
  list.addOnTop([copy('a', 'unsent')])
  list.mergeHistory([message(6), message(5), message(4)])
  expect(list.texts()).toEqual(['unsent', 'm6', 'm5', 'm4', 'm3', 'm2'])
})

test('a history that is quicker than the answer doubles nothing', () => {
  const list = open()
  list.addOnTop([copy('b', 'typed  so'), copy('a', 'hello')])
  // The second text was tidied by the service, so that only the answer tells whose it is.
  const stored = [message(3, 'typed so', ME), message(2, 'hello', ME), message(1)]
  list.mergeHistory(stored, ['a', 'b'])
  list.confirm('a', stored[1]!)
  list.confirm('b', stored[0]!)
  list.markSent()
  expect(list.texts()).toEqual(['typed so', 'hello', 'm1'])
})

test('a sent copy keeps its row when the history brings the stored message', () => {
  const list = open()
  list.addOnTop([copy('a', 'hello')])
  list.confirm('a', message(9, 'hello', ME))
  list.mergeHistory([message(9, 'hello', ME), message(8)])
  expect(list.shown()).toHaveLength(2)
  expect(list.shown()[0]).toMatchObject({rowKey: 'a', messageId: 9, sent: true})
})

test('after a broken line the history tells which copies arrived', () => {
  const list = open()
  list.mergeHistory([message(1, 'ok', ME)])
  list.addOnTop([copy('b', 'ok'), copy('a', 'ok')])
  // An older "ok" is no proof for the new ones; of two equal ones the first has arrived.
  list.mergeHistory([message(2, 'ok', ME), message(1, 'ok', ME)], ['a', 'b'])
  expect(['a', 'b'].map(list.isStored)).toEqual([true, false])
  expect(list.shown().map(({_id}) => _id)).toHaveLength(3)
})

test('a flagged copy is not doubled by the history', () => {
  const list = open()
  list.addOnTop([copy('a', 'call me')])
  list.flag('a', {...message(9, 'call me', ME), risk: true, riskDesc: 'no numbers'})
  expect(list.shown()[0]).toMatchObject({risk: true, riskDesc: 'no numbers', sent: false})
  expect(list.shown()[0]?.messageId).toBeUndefined()
  list.mergeHistory([{...message(9, 'call me', ME), risk: true}])
  expect(list.shown()).toHaveLength(1)
})

test("a customer's message shows that the pro's own were read, and replaces its former self", () => {
  const list = open()
  list.mergeHistory([message(2, 'mine', ME), message(1)])
  list.addOnTop([copy('a', 'on its way')])
  list.receive(message(3, 'first'))
  list.receive(message(3, 'changed'))
  expect(list.texts()).toEqual(['changed', 'on its way', 'mine', 'm1'])
  expect(list.shown().map(({received}) => received)).toEqual([false, false, true, false])
})

test('a phone request waits once, then shows the answer, and a fresh history takes its place', () => {
  const list = open()
  const said = (senderId: string, status: string, messageId = 0): ChatMessage => ({
    ...message(messageId, JSON.stringify({status, systemMessageType: 'viewPhoneStatus', txId: 7}), senderId),
    status: 'SHARE_PHONE',
    timestamp: 1,
  })
  list.addPhoneBubble(said(ME, 'wait'))
  expect(list.receive(said(ME, 'wait', 5))).toBeUndefined()
  expect(list.receive(said(THEM, 'yes', 6))).toBe('answer')
  expect(list.shown().map(({viewPhoneStatus}) => viewPhoneStatus?.status)).toEqual(['yes'])
  list.mergeHistory([said(THEM, 'yes', 6), said(ME, 'wait', 5)])
  expect(list.shown().map(({messageId, viewPhoneStatus}) => [messageId, viewPhoneStatus?.status])).toEqual([[5, 'yes']])
})
