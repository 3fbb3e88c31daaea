import type {QuoteChatMessage} from '../messages'
import {createRowMaker} from './rows'

const sentAt = (day: number, hour: number, message: string): QuoteChatMessage => ({
  senderId: 'C1',
  type: 'TEXT',
  timestamp: new Date(2026, 0, day, hour).getTime() / 1000,
  message,
})

test('rows are sorted oldest first and mark each new day, and a new message reuses the rows before it', () => {
  const makeRows = createRowMaker('P1')
  const messages = [sentAt(9, 0, 'e'), sentAt(7, 23, 'd'), sentAt(7, 23, 'c'), sentAt(7, 0, 'b'), sentAt(6, 23, 'a')]
  const rows = makeRows(messages)
  expect(rows.map(({message, startsDay}) => `${startsDay ? '|' : ''}${message.message}`)).toEqual([
    '|a',
    '|b',
    'c',
    'd',
    '|e',
  ])
  const longer = makeRows([sentAt(9, 1, 'f'), ...messages])
  expect(longer.slice(0, -1).every((row, index) => row === rows[index])).toBe(true)
})
