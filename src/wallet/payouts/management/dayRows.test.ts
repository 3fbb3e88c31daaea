import {dayRows} from './dayRows'

test('records are grouped by day, and one with an invalid date does not break the list', () => {
  const odd = {date: 20261101 as unknown as string}
  const [first, second, third] = [{date: '2026-11-02 10:30'}, {date: '2026-11-01 09:00'}, {date: '2026-11-02 08:00'}]
  expect(dayRows([first, odd, second, third], ({date}) => date.slice(0, 10))).toEqual([
    {day: '2026-11-02'},
    {day: '2026-11-02', item: first},
    {day: '2026-11-02', item: third},
    {day: ''},
    {day: '', item: odd},
    {day: '2026-11-01'},
    {day: '2026-11-01', item: second},
  ])
})
