import {dateLine, getAnswerDisplayValue} from './answers'
import type {BookingQuestion} from './types'

test.each<[string, BookingQuestion, object[]]>([
  [
    'the full address',
    {address: {address: '正街 11 號', addressDetail: '8 樓'}, answers: [{label: 'x'}]},
    [{text: '正街 11 號 8 樓'}],
  ],
  ['the chosen option if the address is empty', {address: {address: ''}, answers: [{label: '住宅'}]}, [{text: '住宅'}]],
  ['a number with its unit', {unit: '部', answers: [{valueType: 'NUMBER', value: 3}]}, [{text: '3部'}]],
  ['a single option without its description', {answers: [{label: '標準', subLabel: '兩小時'}]}, [{text: '標準'}]],
  [
    'a single option with the text that the customer added',
    {answers: [{label: '其他', other: '有貓'}]},
    [{text: '其他', note: '有貓'}],
  ],
  [
    'several options with their descriptions',
    {
      answers: [
        {label: '廚房', subLabel: '連抽氣扇'},
        {label: '其他', other: '有貓', subLabel: '請註明'},
        {valueType: 'DATETIME', value: '2026-01-31 14:00'},
      ],
    },
    [{text: '廚房', note: '連抽氣扇'}, {text: '其他', note: '有貓 請註明'}, {text: '2026年1月31日 14:00'}],
  ],
  ['nothing without an answer', {answers: null}, []],
])('a booking question shows %s', (_case, question, lines) => {
  expect(getAnswerDisplayValue(question, 'zh-hk')).toEqual(lines)
})

test.each([
  ['zh-hk', {dates: '2026-05-20 10:00-12:00'}, {day: '5月20日', weekday: '三', time: '10:00 - 12:00'}],
  ['en', {dates: '2026-05-20'}, {day: '20 May', weekday: 'Wed', time: ''}],
  ['en', {valueType: 'DATETIME', value: '2026-05-20 14:30'}, {day: '20 May', weekday: 'Wed', time: '14:30'}],
])('an appointment is shown in %s as day, weekday and time', (locale, answer, line) => {
  expect(dateLine(answer, locale)).toEqual(line)
})
