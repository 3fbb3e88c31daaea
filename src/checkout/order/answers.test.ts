import {dateLine, getAnswerDisplayValue} from './answers'
import type {BookingQuestion} from './types'

test.each<[string, BookingQuestion, object[]]>([
  [
    'an address',
    {address: {address: '正街 11 號', addressDetail: '8 樓'}, answers: [{label: 'x'}]},
    [{text: '正街 11 號 8 樓'}],
  ],
  ['an empty address', {address: {address: ''}, answers: [{label: '住宅'}]}, [{text: '住宅'}]],
  ['a number with its unit', {unit: '部', answers: [{valueType: 'NUMBER', value: 3}]}, [{text: '3部'}]],
  ['one option, without its note', {answers: [{label: '標準', subLabel: '兩小時'}]}, [{text: '標準'}]],
  ['one option with a text of its own', {answers: [{label: '其他', other: '有貓'}]}, [{text: '其他', note: '有貓'}]],
  [
    'several options',
    {
      answers: [
        {label: '廚房', subLabel: '連抽氣扇'},
        {label: '其他', other: '有貓', subLabel: '請註明'},
        {valueType: 'DATETIME', value: '2026-01-31 14:00'},
      ],
    },
    [{text: '廚房', note: '連抽氣扇'}, {text: '其他', note: '有貓 請註明'}, {text: '2026年1月31日 14:00'}],
  ],
  ['nothing', {answers: null}, []],
])('answers: %s', (_case, question, lines) => {
  expect(getAnswerDisplayValue(question, 'zh-hk')).toEqual(lines)
})

test.each([
  ['zh-hk', {dates: '2026-05-20 10:00-12:00'}, {day: '5月20日', weekday: '三', time: '10:00 - 12:00'}],
  ['en', {dates: '2026-05-20'}, {day: '20 May', weekday: 'Wed', time: ''}],
  ['en', {valueType: 'DATETIME', value: '2026-05-20 14:30'}, {day: '20 May', weekday: 'Wed', time: '14:30'}],
])('an appointment in %s', (locale, answer, line) => {
  expect(dateLine(answer, locale)).toEqual(line)
})
