import type {QuoteChatMessage} from '../messages'
import {createRowMaker} from './rows'

const at = (day: number, hour: number, message: string): QuoteChatMessage => ({
  senderId: 'C1',
  type: 'TEXT',
  timestamp: new Date(2026, 0, day, hour).getTime() / 1000,
  message,
})

test('rows are sorted oldest first and mark each new day, and a new message reuses the rows before it', () => {
  const makeRows = createRowMaker('P1')
  const messages = [at(9, 0, 'e'), at(7, 23, 'd'), at(7, 23, 'c'), at(7, 0, 'b'), at(6, 23, 'a')]
  const rows = makeRows(messages)
  expect(rows.map(({message, startsDay}) => `${startsDay ? '|' : ''}${message.message}`)).toEqual([
    '|a',
    '|b',
    'c',
    'd',
    '|e',
  ])
  const longer = makeRows([at(9, 1, 'f'), ...messages])
  expect(longer.slice(0, -1).every((row, place) => row === rows[place])).toBe(true)
})
