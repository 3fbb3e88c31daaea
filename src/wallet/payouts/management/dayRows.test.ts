import {dayRows} from './dayRows'

test('records are grouped by day, and one with an invalid date does not break the list', () => {
  const odd = {at: 20261101 as unknown as string}
  const [first, second, third] = [{at: '2026-11-02 10:30'}, {at: '2026-11-01 09:00'}, {at: '2026-11-02 08:00'}]
  expect(dayRows([first, odd, second, third], ({at}) => at.slice(0, 10))).toEqual([
    {day: '2026-11-02'},
    {day: '2026-11-02', item: first},
    {day: '2026-11-02', item: third},
    {day: ''},
    {day: '', item: odd},
    {day: '2026-11-01'},
    {day: '2026-11-01', item: second},
  ])
})
