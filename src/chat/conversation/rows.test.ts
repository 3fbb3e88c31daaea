import type {DisplayMessage} from './messageModel'
import {createRowMaker} from './rows'

const day = (date: number, time = '12:00') => new Date(`2026-03-${String(date).padStart(2, '0')}T${time}:00+08:00`)
const message = (_id: string, fields: Partial<DisplayMessage> = {}): DisplayMessage => ({
  _id,
  isOwner: _id.startsWith('me'),
  system: false,
  sent: true,
  received: false,
  user: {_id},
  createdAt: day(4),
  ...fields,
})

/** Takes the messages from top to bottom, oldest first. */
const rowsOf = (...messages: DisplayMessage[]) => createRowMaker()(messages.reverse())
const joins = (...messages: DisplayMessage[]) =>
  rowsOf(...messages).map(({joinsOlder, joinsNewer}) => `${joinsOlder ? '<' : ''}${joinsNewer ? '>' : ''}`)

const phone = (status: string) => ({viewPhoneStatus: {status, txId: 1, systemMessageType: 'viewPhoneStatus'} as const})

test.each<[string, DisplayMessage[], string[]]>([
  [
    'consecutive messages of one side form a group',
    [message('them'), message('me1'), message('me2'), message('me3')],
    ['', '>', '<>', '<'],
  ],
  [
    'a new day begins a new group',
    [message('me1', {createdAt: day(4, '23:59')}), message('me2', {createdAt: day(5, '00:01')})],
    ['', ''],
  ],
  ['a message does not join a flagged one above it', [message('them1', {risk: true}), message('them2')], ['>', '']],
  [
    'a message does not join an answered phone request above it',
    [message('me1', phone('yes')), message('me2')],
    ['>', ''],
  ],
  [
    'a message joins a phone request above it that is still waiting',
    [message('me1', phone('wait')), message('me2')],
    ['>', '<'],
  ],
  ['a system notice joins no group', [message('me1'), message('me2', {system: true}), message('me3')], ['', '', '']],
  ['a message without a time joins no group', [message('me1', {createdAt: undefined}), message('me2')], ['', '']],
])('%s', (_name, messages, expected) => {
  expect(joins(...messages)).toEqual(expected)
})

test('system notices of one day have small gaps between them, and larger ones around them', () => {
  const notice = (_id: string) => message(_id, {system: true})
  const rows = rowsOf(message('them'), notice('a'), notice('b'), notice('c'), message('me'))
  expect(rows.map(({gapBelow}) => gapBelow)).toEqual([16, 4, 4, 16, 8])
})

test('loading older messages changes no row below them', () => {
  const makeRows = createRowMaker()
  const notice = message('notice', {system: true, createdAt: day(5)})
  const before = makeRows([message('me', {createdAt: day(6)}), notice])
  const after = makeRows([before[1]!.message, notice, message('them')])
  expect(after.slice(1)).toEqual(before)
  expect(after.map(({nextDay}) => nextDay)).toEqual([day(5), day(6), undefined])
})

test('a new message changes only the row next to it, even among a thousand', () => {
  const makeRows = createRowMaker()
  const messages = Array.from({length: 1000}, (_, index) => message(`them${index}`))
  const before = new Set(makeRows(messages))
  const after = makeRows([message('them-new'), ...messages])
  expect(after.filter(row => !before.has(row)).map(({key}) => key)).toEqual(['them0', 'them-new'])
})
