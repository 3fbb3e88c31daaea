import {currentMonth, recentMonths} from './months'

test.each([
  [new Date(2026, 2, 31), 12, '2026-03-01', '2025-04-01'],
  [new Date(2023, 2, 5), 8, '2023-03-01', '2022-08-01'],
])('on %s there are %i months to choose from', (now, count, newest, oldest) => {
  const months = recentMonths(now, 'zh-hk')
  expect([months.length, months[0]?.value, months.at(-1)?.value]).toEqual([count, newest, oldest])
})

test('months have a label in the language of the app, and a first and a last day', () => {
  const now = new Date(2024, 2, 5)
  expect(currentMonth(now, 'zh-hk')).toEqual({label: '2024年03月', value: '2024-03-01', endDate: '2024-03-05'})
  expect(recentMonths(now, 'en')[1]).toEqual({label: 'February 2024', value: '2024-02-01', endDate: '2024-02-29'})
})
